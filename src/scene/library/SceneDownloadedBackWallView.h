#pragma once
#include "scene/library/SceneListView.h"

namespace scene {

// The scenes with a background wall, by style, by the size of the wall and by how its boards are laid.
class SceneDownloadedBackWallView : public SceneListView {
    Q_OBJECT
};

class SceneDownloadedBackWallMediator : public SceneListMediator {
    void OnRemove() override;

    EScenePage Page() const override { return EScenePage::BackgroundWall; }
    void Forget() override;
    void InitMenus() override;
    Ids Query() override;
    Ids Visit() override;
};

}  // namespace scene
