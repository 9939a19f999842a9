#pragma once
#include "engine/ui/Input.h"
#include "engine/ui/Slider.h"
#include "scene/core/HpBase.h"

namespace scene {

// Width, height and bands of the selected floor pattern, in millimetres.
class SizePanel : public QQuickItem {
    Q_OBJECT
 public:
    using QQuickItem::QQuickItem;

    void Show(const HpBase& pattern);
    void ShowSize(float width, float height);

 protected:
    void componentComplete() override;

 private:
    engine::UISlider* Slider(bool isWidth);
    engine::UIInput* Field(bool isWidth);
    void WireSide(bool isWidth);
};

}  // namespace scene
