#pragma once
#include "engine/core/Task.h"
#include "engine/ui/Control.h"

namespace engine {

// A button. In a template: `UIButton { kind: "main"; text: "确定" }`; IconButton and ToolButton are other looks of it.
class UIButton : public Control {
    Q_OBJECT
    Q_PROPERTY(bool busy READ Busy WRITE SetBusy NOTIFY busyChanged)
    Q_PROPERTY(bool repeating MEMBER _repeating)  // calls again and again while it is held, such as plus and minus
 public:
    // The callback set last is the one called.
    void SetOnClick(std::function<void()> callback) { _onClick = std::move(callback); }
    // This callback is called in place of the other one after a press of more than 0.6 seconds.
    void SetOnLongClick(std::function<void()> callback) { _onLongClick = std::move(callback); }
    bool Busy() const { return _busy; }
    void SetBusy(bool busy);

 Q_SIGNALS:
    void busyChanged();

 protected:
    void OnClick() override;
    void OnPress(const QPointF& at) override;
    void OnRelease() override { _holding.Stop(); }
    void OnTap() override;

 private:
    Task Hold();
    std::function<void()> _onClick, _onLongClick;
    Task _holding;
    bool _busy = false, _repeating = false, _held = false;
};

}  // namespace engine
