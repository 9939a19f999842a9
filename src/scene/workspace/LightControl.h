#pragma once
#include <optional>

#include "engine/scene/Material.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "models/ViewLock.h"

namespace scene {

// 光影: some views of a room have their light and shadow as pictures that lie over them. A slider fades these.
class LightControl : public QObject {
 public:
    explicit LightControl(QQuickItem* page);
    void Close() { _toggle->SetIsOn(false); }

 private:
    void Refresh();  // called when the room shows another view
    void Switch(bool on);
    engine::UIToggle* _toggle;
    engine::UISlider* _slider;
    std::vector<engine::MaterialPtr> _light, _reflections;
    std::optional<models::ViewLock> _lock;  // the pictures are made for this view
};

}  // namespace scene
