#include "tools/ProductForm.h"

namespace tools {

void ProductForm::Show(const data::TCustomizeProduct& product) const {
    name->SetInputText(product.name, true);
    height->SetInputText(QString::number(product.height), true);
    width->SetInputText(QString::number(product.width), true);
}

QString ProductForm::Wrong() const {
    if (name->InputText().trimmed().isEmpty()) return QStringLiteral("产品名称不能为空");
    for (const auto& [field, side] : {std::pair(height, QStringLiteral("高度")), {width, QStringLiteral("宽度")}}) {
        bool isNumber = false;
        const int size = field->InputText().toInt(&isNumber);
        if (!isNumber) return QStringLiteral("产品%1输入不正确").arg(side);
        if (size <= 0) return QStringLiteral("产品%1必须大于0").arg(side);
    }
    return {};
}

void ProductForm::Take(data::TCustomizeProduct& product) const {
    product.name = name->InputText().trimmed();
    product.width = width->InputText().toInt();
    product.height = height->InputText().toInt();
}

}  // namespace tools
