#pragma once
#include "scene/library/SceneListView.h"

namespace scene {

// The designs that the user has saved in rooms.
class SceneSavedView : public SceneListView {
    Q_OBJECT
};

class SceneSavedMediator : public SceneListMediator {
    void OnRegister() override;

    EScenePage Page() const override { return EScenePage::Saved; }
    void Forget() override { _model->SavedSelectStyle = {}; }
    void OnSignIn() override { Fill(Query(), false); }
    void InitMenus() override;
    Ids Query() override;
};

}  // namespace scene
