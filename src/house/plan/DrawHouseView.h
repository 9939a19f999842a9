#pragma once
#include "engine/ui/Toggle.h"
#include "scene/core/Scene3dModel.h"
#include "ui/View.h"

namespace house {

// The panel beside the plan: the pen, and the items that are pulled onto walls.
class DrawHouseView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void Show(bool on);  // while hidden, the pen is off, and taps on the plan select floors
    void ClearDrawWallSelect() { _drawWallTog->SetIsOn(false); }
    void DrawOnCleanSheet();  // on an empty plan, shows where to begin
    // Turns the pen on by a key, while nothing covers the plan. `onCleanSheet`: removes all walls first; this can be
    // taken back.
    Q_INVOKABLE void TakePen(bool onCleanSheet);

 private:
    void DrawWallTogOnValueChanged(bool on);
    engine::UIToggle* _drawWallTog = nullptr;
};

class DrawHouseMediator : public engine::MediatorOf<DrawHouseView> {
    void OnRegister() override;

    engine::Inject<scene::IScene3dModel> _scene3dModel;
};

}  // namespace house
