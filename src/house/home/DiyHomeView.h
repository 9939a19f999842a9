#pragma once
#include "engine/ui/Toggle.h"
#include "scene/core/Scene3dModel.h"
#include "ui/View.h"

namespace house {

// The page of the house designer. The tools are at the left; the panel at the right has the items for the plan, and the
// stones to lay in it.
class DiyHomeView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool toolsOpen MEMBER _toolsOpen NOTIFY changed)
    Q_PROPERTY(bool libraryOpen MEMBER _libraryOpen NOTIFY changed)
    Q_PROPERTY(bool isBare MEMBER _isBare NOTIFY changed)      // there is nothing to see in 3D
    Q_PROPERTY(bool dragging MEMBER _dragging NOTIFY changed)  // the user drags a stone out of the library
 public:
    void OnCreate() override;

    void OpenPlan();
    void OpenStones();
    void OpenCustomize();
    void OpenLibrary(bool open);
    void SetDragging(bool dragging);
    void MakeRoom();  // moves the plan out from under the panels that cover it

 Q_SIGNALS:
    void changed();

 private:
    void WireDesign();
    void WirePanels();
    void ShowPlanPanel(bool on);
    void ViewSwitch(bool is3D);
    void OpenTools(bool open);

    engine::UIToggle *_toggle2D = nullptr, *_toggle3D = nullptr;
    engine::Task _sliding;
    bool _toolsOpen = true, _libraryOpen = false, _isBare = false, _dragging = false;
};

class DiyHomeMediator : public engine::MediatorOf<DiyHomeView> {
    void OnRegister() override;
    void OnRemove() override;

    engine::Inject<scene::IScene3dModel> _scene3dModel;
    bool _isSelected = false;  // whether a floor or a pattern is selected
};

}  // namespace house
