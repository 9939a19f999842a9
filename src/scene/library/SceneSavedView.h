#pragma once
#include "scene/library/SceneListView.h"

namespace scene {

// The designs that the user has saved in rooms.
class SceneSavedView : public SceneListView {
    Q_OBJECT
 public:
    using SceneListView::SceneListView;
};

class SceneSavedMediator : public SceneListMediator {
 public:
    void OnRegister() override;
    void OnRemove() override;

 private:
    EScenePage Page() const override { return EScenePage::Saved; }
    void Forget() override { _model->SavedSelectStyle = {}; }
    void InitMenus() override;
    Scenes Query() override;
    Scenes Visit(bool opening) override;

    Scenes GetSavedSceneList() const;
    Scenes _saved;  // all of them, whatever the page shows
};

}  // namespace scene
