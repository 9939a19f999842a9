#pragma once
#include <optional>
#include <vector>

#include "engine/ui/Control.h"

namespace engine {

class UIToggle;

// An exclusive choice: of the toggles below it at most one is on. A tap on the one that is on leaves it on, unless the
// group allows none.
class ToggleGroup : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(bool allowNone MEMBER _allowNone)
 public:
    using QQuickItem::QQuickItem;
    std::vector<UIToggle*> Toggles() const;  // in the order in which they stand in the group
    std::vector<UIToggle*> On() const;
    UIToggle* Selected() const;  // null when none is on
    void SetAllOff(bool noCallback = false);

 private:
    friend class UIToggle;
    bool _allowNone = false;
};

// A control that is on or off. Its looks in templates: Tab, Chip, Segment, Switch, TickBox, ToolToggle, IconToggle, and
// UIToggle itself, which draws nothing but what stands in it (`visible: toggle.checked`). It belongs to the nearest
// group above it, unless `grouped` is false.
class UIToggle : public Control {
    Q_OBJECT
    Q_PROPERTY(bool checked READ IsOn WRITE SetIsOn NOTIFY checkedChanged)
    Q_PROPERTY(bool grouped MEMBER _grouped)
 public:
    bool IsOn() const { return _on; }
    void SetIsOn(bool on) { SetCheck(on); }
    // With `noCallback`, only the look changes. Other toggles of the group that go off because of it call their
    // callbacks in either case.
    void SetCheck(bool on, bool noCallback = false);
    // The callback set last is the one called, with each change of the state. If `on` is given, the toggle is
    // set to it first, without a call of the new callback.
    void SetOnCheck(std::function<void(bool)> callback, std::optional<bool> on = {});
    void ResetActive(bool active, bool on);
    ToggleGroup* Group() const;

 Q_SIGNALS:
    void checkedChanged();  // the look follows it
    void toggled(bool on);  // tells further listeners the same as the callback

 protected:
    void OnClick() override;

 private:
    std::function<void(bool)> _onCheck;
    bool _on = false;
    bool _grouped = true;
};

}  // namespace engine
