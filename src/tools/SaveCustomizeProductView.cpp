#include "tools/SaveCustomizeProductView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "records/BoardType.h"
#include "tools/SaveProduct.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"

using data::TCustomizeProduct;
using engine::Child, engine::UIButton, engine::UIInput;
using records::BoardType;
using ui::DropOption, ui::TipsBox;

namespace tools {

void SaveCustomizeProductView::OnCreate() {
    const auto field = [this](const char* name) {
        auto input = Child<UIInput>(this, QStringLiteral("Content/Frame/%1/InputField").arg(QLatin1String(name)));
        input->SetOnEndEidt([this](const QString&) { VerifyInput(); });
        return input;
    };
    _form = {field("Name"), field("Width"), field("Height")};
    const auto wire = [this](QStringView name, std::function<void()> click) {
        Child<UIButton>(this, QStringLiteral("Content/%1").arg(name))->SetOnClick(std::move(click));
    };
    const auto close = [this] { ui::ViewManager::Instance().Close(this); };
    wire(u"Button_Cancel", close);
    wire(u"Save2PhotoBtn", [close] {
        engine::Inject<Save2PhotoSignal2Cmd>()->Dispatch();
        close();
    });
    wire(u"Save2MineBtn", [this, close] {
        if (!VerifyInput())
            return void(TipsBox::CreatTipbox(QStringLiteral("请确认所有属性正确输入"), QStringLiteral("自定义产品")));
        _form.Take(data);
        if (const auto type = _typeDrop.GetDropOption())
            std::tie(data.category, data._category_id) = std::pair(type->_name, type->_id);
        engine::Inject<Save2CustomizeSignal2Cmd>()->Dispatch(data);
        close();
    });
    wire(u"Frame/Type/AddBtn", [this] {
        const auto add = [view = QPointer(this)](const QString& name) {
            if (view) view->AddType(name);
        };
        TipsBox::CreateInputTipsBox(QStringLiteral("请输入分类"), {}, add, [] {});
    });
}

void SaveCustomizeProductView::InitView(const TCustomizeProduct& product, const std::vector<TCustomizeProduct>& own) {
    data = product;
    _form.Show(product);
    QStringList names{QStringLiteral("默认产品")};
    for (const TCustomizeProduct& row : own) {
        if (!row.category.trimmed().isEmpty() && !names.contains(row.category)) names << row.category;
    }
    std::vector<DropOption> types;
    for (const QString& name : names) types.push_back({name, QString::number(types.size())});
    typeCount = int(types.size());
    const auto type = BoardType(product.type);
    if (type == BoardType::WAVE_GUIDE_CS || type == BoardType::WAVE_GUIDE_MODEL) {
        const QString border = QStringLiteral("波打线");
        if (const int at = int(names.indexOf(border)); at >= 0)
            std::rotate(types.begin(), types.begin() + at, types.begin() + at + 1);
        else
            types.insert(types.begin(), {border, QString::number(typeCount + 1)});
    }
    _typeDrop.Init(Child<engine::Dropdown>(this, u"Content/Frame/Type/Dropdown"), std::move(types),
                   [](const DropOption&) {});
}

void SaveCustomizeProductView::AddType(const QString& name) {
    if (name.trimmed().isEmpty())
        return void(TipsBox::CreatTipbox(QStringLiteral("类型名称不能为空"), QStringLiteral("输入错误")));
    _typeDrop.Add({name, QString::number(typeCount++)});
    auto list = Child<engine::Dropdown>(this, u"Content/Frame/Type/Dropdown");
    _typeDrop.SetValue(int(list->Options().size()) - 1);
}

bool SaveCustomizeProductView::VerifyInput() {
    const QString wrong = _form.Wrong();
    Child(this, u"Content/Frame/TipText")->setProperty("text", wrong);
    return wrong.isEmpty();
}

void SaveCustomizeProductMediator::OnRegister() {
    View()->InitView(_model->TmpCustomizeProdutct, _user->GetCustomizeProductLocalAllList());
}

}  // namespace tools
