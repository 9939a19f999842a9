#include "patterns/HpSettingView.h"

#include "engine/core/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "scene/core/SceneMgr.h"
#include "scene/shortcuts/Bands.h"
#include "ui/ViewManager.h"

using engine::Child, engine::Events, engine::UIButton, engine::UIToggle;
using records::HpType, records::SchemeType;
using scene::BandsOf, scene::SceneMgr, scene::ShowBands, scene::WireBands;

namespace patterns {

namespace {

Pattern* Selected() {
    return dynamic_cast<Pattern*>(SceneMgr::Instance().SelectedHp());
}

}  // namespace

void HpSettingView::OnCreate() {
    _rows = Child(this, u"Bg/Viewport/Content");
    const auto press = [this](QStringView path, void (*act)(Pattern&)) {
        Child<UIButton>(this, path)->SetOnClick([act] {
            if (Pattern* pattern = Selected()) act(*pattern);
        });
    };
    press(u"Bg/Bottom/Button_Delete", [](Pattern& pattern) { pattern.Delete(); });
    press(u"Bg/Bottom/Button_Topping", [](Pattern& pattern) { pattern.ToppingHp(); });
    press(u"Bg/Bottom/Button_Clone", [](Pattern& pattern) { pattern.Clone(); });
    for (const QStringView close : {u"Bg/Button_Close", u"Btn_RightPopUp"})
        Child<UIButton>(this, close)->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    for (int kind = 1; kind <= 5; ++kind) {
        Child<UIToggle>(_rows, QStringLiteral("Group/Toggle_Hp%1").arg(kind))->SetOnCheck([this, kind](bool on) {
            if (on) ExchangeHp(HpType(kind));
        });
    }
    _equalRatioTog = Child<UIToggle>(_rows, u"SizeSetting/Toggle_EqualRatio");
    for (const bool isWidth : {true, false})
        Slider(isWidth)->SetOnValueChanged([this, isWidth](double value) { SliderOnValueChanged(isWidth, value); });
    for (const auto& [toggle, adapt] :
         {std::pair(u"TillingType/Toggle_Type", false), {u"TillingType/Toggle_Adapt", true}}) {
        Child<UIToggle>(_rows, toggle)->SetOnCheck([this, adapt = adapt](bool on) {
            Pattern* pattern = on ? Selected() : nullptr;
            if (pattern) pattern->AdaptHp(adapt);
            Refresh();
        });
    }
    WireBands(_rows, u"EdgesGroup", Selected, [this] { Refresh(); });
}

engine::UISlider* HpSettingView::Slider(bool isWidth) {
    return Child<engine::UISlider>(_rows, isWidth ? u"SizeSetting/Slider_width" : u"SizeSetting/Slider_height");
}

void HpSettingView::Refresh() {
    Pattern* pattern = Selected();
    if (!pattern) return;
    _pattern = pattern;
    const records::HpData& data = pattern->Data();
    _bands = BandsOf(data.type);
    _hasKinds = !pattern->IsMade();
    for (int kind = 1; kind <= 5; ++kind)
        Child<UIToggle>(_rows, QStringLiteral("Group/Toggle_Hp%1").arg(kind))
            ->SetCheck(data.type == HpType(kind), true);
    for (const bool isWidth : {true, false}) {
        const float size = isWidth ? data.width : data.height;
        Slider(isWidth)->SetValue(size, true);
        engine::SetText(_rows, isWidth ? u"SizeSetting/InputField_Width" : u"SizeSetting/InputField_Height",
                        QString::number(int(size)));
    }
    const bool isFitted = data.schemeType == SchemeType::StretchAll;
    Child<UIToggle>(_rows, u"TillingType/Toggle_Type")->SetCheck(!isFitted, true);
    Child<UIToggle>(_rows, u"TillingType/Toggle_Adapt")->SetCheck(isFitted, true);
    ShowBands(_rows, u"EdgesGroup", data);
    Q_EMIT changed();
}

void HpSettingView::SliderOnValueChanged(bool isWidth, double value) {
    Pattern* pattern = Selected();
    if (!pattern) return;
    const auto sizeOf = [pattern] { return QSizeF(pattern->Data().width, pattern->Data().height); };
    // Takes new proportions only when the size was changed elsewhere: rounding would change them bit by bit.
    if (sizeOf() != _scaled) _shape = sizeOf();
    const double side = isWidth ? _shape.width() : _shape.height();
    // Both sides stay within the range of their sliders, which is the same.
    const auto [shorter, longer] = std::minmax({_shape.width(), _shape.height()});
    const double least = std::ceil(Slider(isWidth)->From() * side / shorter),
                 most = Slider(isWidth)->To() * side / longer;
    const double now = std::floor(_equalRatioTog->IsOn() ? std::min(std::max(value, least), most) : value);
    QSizeF size = _equalRatioTog->IsOn() ? _shape * now / side : sizeOf();
    isWidth ? size.setWidth(now) : size.setHeight(now);
    pattern->SetSize(std::floor(float(size.width())), std::floor(float(size.height())));
    _scaled = _equalRatioTog->IsOn() ? sizeOf() : QSizeF();
    Refresh();
}

// Works also when the exchange was undone or redone: the pattern keeps its `guid` then.
bool HpSettingView::FollowExchange() {
    if (!_pattern || _pattern->IsPresent()) return false;
    for (const auto& other : SceneMgr::Instance()._hpList) {
        if (!other || other->Data().guid != _pattern->Data().guid) continue;
        SceneMgr::Instance()._operateSystem.Change2Selected(other, other->Centre());
        return true;
    }
    return false;
}

void HpSettingView::ExchangeHp(HpType kind) {
    Pattern* pattern = Selected();
    if (pattern && pattern->Data().type != kind) pattern->ExchangeHp(kind);
    Refresh();
}

void HpSettingMediator::OnRegister() {
    View()->Refresh();
    Events::Add(scene::HpRefreshSize, this, [this](float, float) { View()->Refresh(); });
    QObject::connect(&scene::UndoRedoMgr::Instance(), &scene::UndoRedoMgr::stepped, View(), &HpSettingView::Refresh);
    Events::Add(scene::HpSelected, this, [this](scene::ReviseMesh*, bool) {
        View()->Refresh();
        // Waits a moment, because another pattern may just take the place of the selected one.
        engine::Delay(View(), 0, [view = View()] {
            if (!Selected() && !view->FollowExchange()) ui::ViewManager::Instance().Close(view);
        });
    });
}

// Selects the pattern again, so that the bar shows its size.
void HpSettingMediator::OnRemove() {
    engine::Delay(&SceneMgr::Instance(), 0, [] {
        if (Selected()) SceneMgr::Select(SceneMgr::Instance().Selected());
    });
}

}  // namespace patterns
