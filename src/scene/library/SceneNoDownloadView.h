#pragma once
#include "scene/library/SceneListView.h"

namespace scene {

// What of the library is not on the device yet, in any order; from here many are downloaded at once.
class SceneNoDownloadView : public SceneListView {
    Q_OBJECT
};

class SceneNoDownloadMediator : public SceneListMediator {
    void OnRegister() override;

    EScenePage Page() const override { return EScenePage::BatchDown; }
    void InitMenus() override;
    Ids Query() override;

    data::TDict _order, _type;
};

}  // namespace scene
