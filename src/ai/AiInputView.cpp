#include "ai/AiInputView.h"

#include "engine/ui/Child.h"
#include "ui/MenuBar.h"
#include "ui/PickPicture.h"
#include "ui/TipsBox.h"

using namespace engine;
using data::TDict;

namespace ai {

Options OptionsOf(const QStringList& names) {
    Options options;
    for (const QString& name : names) options.emplace_back(QString::number(options.size()), name, QStringLiteral("AI"));
    return options;
}

void AiInputView::Pick(Picture* place) {
    if (_user->CheckPower(models::EPowerType::Register) && ui::TipsBox::CheckNet()) PickInto(place);
}

Task AiInputView::PickInto(QPointer<Picture> place) {
    const QByteArray picture = co_await ui::PickPicture(QStringLiteral("上传图片"), 512);
    if (place && !picture.isEmpty()) place->SetBytes(picture);
}

ui::FilterItem* AiInputView::Group(const char* name) {
    return Child<ui::FilterItem>(this, QStringLiteral("Left/Viewport/Content/%1").arg(QLatin1String(name)));
}

void AiInputView::TypeStyle(const Options& types, const Options& styles) {
    Group("Type")->Init(types);
    Group("Style")->Init(styles);
    Group("Style")->setVisible(!styles.empty());
}

void AiInputView::ScaleClarity(const Options& scales, const Options& clarities) {
    Choice("Scale", scales);
    Choice("Clarity", clarities);
}

void AiInputView::Choice(const char* name, const Options& options) {
    QQuickItem* panel = Child(this, QStringLiteral("UIDropDown_%1").arg(QLatin1String(name)));
    Child<ui::MenuBar>(panel, u"Menu")
        ->InitMenu<TDict>(
            options, [panel](const TDict& chosen) { panel->setProperty("chosen", chosen.name); }, {}, options[1].id);
}

}  // namespace ai
