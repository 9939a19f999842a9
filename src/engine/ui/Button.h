#pragma once
#include "engine/ui/Control.h"

namespace engine {

// A button. In a template: `UIButton { kind: "main"; text: "确定" }`; IconButton and ToolButton are other looks of it.
class UIButton : public Control {
    Q_OBJECT
    Q_PROPERTY(bool busy READ Busy WRITE SetBusy NOTIFY busyChanged)
 public:
    using Control::Control;
    // The callback set last is the one called.
    void SetOnClick(std::function<void()> callback) { _onClick = std::move(callback); }
    bool Busy() const { return _busy; }
    void SetBusy(bool busy);

 Q_SIGNALS:
    void busyChanged();

 protected:
    void OnClick() override;

 private:
    std::function<void()> _onClick;
    bool _busy = false;
};

}  // namespace engine
