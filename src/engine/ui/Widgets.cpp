#include "engine/ui/Widgets.h"

#include "engine/ui/Templates.h"

namespace engine {

void UIButton::SetText(const QString& text) {
    if (text == _text) return;
    _text = text;
    Q_EMIT textChanged();
}

void UIButton::SetBusy(bool busy) {
    if (busy == _busy) return;
    _busy = busy;
    Q_EMIT busyChanged();
}

void UIButton::OnClick() {
    const auto callback = _onClick;  // it may set another one, or remove this button
    if (callback && !_busy) callback();
}

void RegisterWidgets() {
    qmlRegisterSingletonType(QUrl(QStringLiteral("qrc:/UI/Widgets/Theme.qml")), "Stone", 1, 0, "Theme");
    Templates::Register<UIButton>("UIButtonBase");
    for (const char* name : {"Label", "Icon", "UIButton", "Spinner"}) {
        Templates::RegisterFile(name, QStringLiteral("UI/Widgets/%1.qml").arg(QLatin1String(name)));
    }
}

}  // namespace engine
