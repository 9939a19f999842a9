#pragma once
#include <QPointer>

#include "engine/ui/Control.h"

namespace engine {

// Makes the widgets known to templates. Called once before the first template is made.
void RegisterWidgets();

// A button. In a template: `UIButton { kind: "main"; text: "确定" }`, see Widgets/UIButton.qml for its kinds.
class UIButton : public Control {
    Q_OBJECT
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY textChanged)
    Q_PROPERTY(bool busy READ Busy WRITE SetBusy NOTIFY busyChanged)
 public:
    using Control::Control;
    // The callback set last is the one called.
    void SetOnClick(std::function<void()> callback) { _onClick = std::move(callback); }
    QString Text() const { return _text; }
    void SetText(const QString& text);
    bool Busy() const { return _busy; }
    void SetBusy(bool busy);

 Q_SIGNALS:
    void textChanged();
    void busyChanged();

 protected:
    void OnClick() override;

 private:
    std::function<void()> _onClick;
    QString _text;
    bool _busy = false;
};

}  // namespace engine
