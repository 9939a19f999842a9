#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Toggle.h"
#include "models/UserModel.h"
#include "scene/core/SceneMgr.h"
#include "scene/workspace/LightControl.h"
#include "ui/View.h"

namespace scene {

// The page of the open room: its tools, the stone library beside it, and the bar of the selected surface. For furniture
// from a company's own zone the page has another name, Scene3dHomeCustonView, and guests work there without signing in.
class Scene3dHomeView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool libraryOpen MEMBER _libraryOpen NOTIFY changed)
    Q_PROPERTY(bool fullScreen MEMBER _fullScreen NOTIFY changed)
    Q_PROPERTY(bool schemesOpen MEMBER _schemesOpen NOTIFY changed)  // the list of schemes covers the tools
    Q_PROPERTY(bool switching MEMBER _switching NOTIFY changed)      // the room is changing to another view
    Q_PROPERTY(bool dragging MEMBER _dragging NOTIFY changed)        // a finger scrolls the stones of the library
    Q_PROPERTY(bool singleView READ IsSingleView CONSTANT)
 public:
    void OnCreate() override;

    void OpenLibrary();

 Q_SIGNALS:
    void changed();

 private:
    void WireWork();
    void WireStone();
    void WireShowroom();
    void WireViews();
    void WireLibrary();
    void FollowTools();
    void RightPopUpBtnOnCheck(bool open);
    engine::Task PopUpLibrary();

    bool IsSingleView() const;
    bool CheckUser();  // false for guests, who are asked to sign in first
    void AskToQuit();
    void AskToSave();
    void Share();
    void SetFullScreen(bool full);
    void SetAutoRotate(bool on) { _autoFurnture->SetCheck(on); }
    void SetSplit(bool split);
    void SetFinish(bool polished);
    void ApplyProductBtnOnclick(bool on);
    engine::Task SwitchView();

    engine::UIToggle *_autoFurnture = nullptr, *_applyProduct = nullptr;
    LightControl* _lightControl = nullptr;
    bool _wishesToShare = false;  // the user wants to share, and has to sign in first
    bool _libraryOpen = false, _fullScreen = false, _schemesOpen = false, _switching = false, _dragging = false;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
