#pragma once
#include "scene/library/SceneListView.h"

namespace scene {

// The user's favourites.
class SceneCollectView : public SceneListView {
    Q_OBJECT
};

class SceneCollectMediator : public SceneListMediator {
    void OnRegister() override;

    EScenePage Page() const override { return EScenePage::Collect; }
    void OnSignIn() override { Fill(Query(), false); }
    Ids Query() override { return _model->GetSceneList({.collect = 1, .source = -1}); }
};

}  // namespace scene
