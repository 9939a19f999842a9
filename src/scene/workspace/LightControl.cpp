/*
 * Lets a slider fade the light pictures of the current view while a toggle is on. Refresh runs at
 * the start and whenever CameraEffects shows a view: it switches off, collects the new pictures
 * and offers the toggle only if there are light pictures. Switch shows the slider and holds the
 * view lock for as long as the control is on.
 */
#include "scene/workspace/LightControl.h"

#include "engine/ui/Child.h"
#include "scene/commands/CameraEffects.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"

namespace scene {

namespace {

const QString kAlpha = QStringLiteral("_AlphaScale");

}  // namespace

LightControl::LightControl(QQuickItem* page)
    : QObject(page),
      _toggle(engine::Child<engine::UIToggle>(page, u"Right/Rect/Unfold/Tog_LightControl")),
      _slider(engine::Child<engine::UISlider>(page, u"LightAndShadow")) {
    _toggle->SetOnCheck([this](bool on) { Switch(on); });
    _slider->SetOnValueChanged([this](double value) {
        for (const engine::MaterialPtr& picture : _light) picture->SetFloat(kAlpha, float(value));
        // Any move of the slider also hides the reflections completely, whatever its value.
        for (const engine::MaterialPtr& picture : _reflections) picture->SetFloat(kAlpha, 0);
    });
    connect(&CameraEffects::Instance(), &CameraEffects::shown, this, &LightControl::Refresh);
    Refresh();
}

void LightControl::Refresh() {
    // Comes before the lists are replaced, so that an open slider does not go on into the next
    // view.
    Close();
    _light = CameraEffects::Instance().PicturesOf(u"S", u"KS");
    _reflections = CameraEffects::Instance().PicturesOf(u"N", u"KN");
    _toggle->SetActive(!_light.empty());
}

void LightControl::Switch(bool on) {
    _slider->setVisible(on);
    if (on) {
        // The first picture can speak for the rest, as the slider gives them all one value;
        // without pictures it starts at 1.
        _slider->SetValue(_light.empty() ? 1 : _light.front()->GetFloat(kAlpha, 1), true);
        _lock.emplace();
    } else {
        _lock.reset();
    }
    const bool isTurned = SceneMgr::Instance().Scene().LooksAround();
    ui::Tips::Create(ui::TipsType::MESSAGE_LIGHTCONTROL, !on ? QStringLiteral("“光影”已关闭")
                                                         : isTurned
                                                             ? QStringLiteral("“光影”已开启，滑动VR场景请关闭光影！")
                                                             : QStringLiteral("“光影”已开启"));
}

}  // namespace scene
