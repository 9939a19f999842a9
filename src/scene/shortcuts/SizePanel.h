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
    struct Band;
    static const std::array<Band, 3> kBands;  // from the outside in

    engine::UISlider* Slider(bool isWidth);
    engine::UIInput* Field(bool isWidth);
    void WireSide(bool isWidth);
    void WireBand(const Band& band);
    void SetBand(const Band& band, int width);
    void ShowBands(const HpBase& pattern);
};

}  // namespace scene
