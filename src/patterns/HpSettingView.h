#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "patterns/Pattern.h"
#include "ui/View.h"

namespace patterns {

// All settings of the selected pattern: its kind, size and bands, and how its centre is laid. The page lies over the
// library.
class HpSettingView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(int bands MEMBER _bands NOTIFY changed)
    Q_PROPERTY(bool hasKinds MEMBER _hasKinds NOTIFY changed)
 public:
    void OnCreate() override;
    void Refresh();
    bool FollowExchange();  // selects the pattern that has replaced the one whose settings were shown

 Q_SIGNALS:
    void changed();

 private:
    engine::UISlider* Slider(bool isWidth);
    void SliderOnValueChanged(bool isWidth, double value);
    void ExchangeHp(records::HpType kind);

    QPointer<Pattern> _pattern;
    int _bands = 0;
    bool _hasKinds = true;
    QQuickItem* _rows = nullptr;  // the part that scrolls
    engine::UIToggle* _equalRatioTog = nullptr;
    QSizeF _shape, _scaled;  // the proportions that equal ratio keeps, and the last size that was made from them
};

class HpSettingMediator : public engine::MediatorOf<HpSettingView> {
    void OnRegister() override;
    void OnRemove() override;
};

}  // namespace patterns
