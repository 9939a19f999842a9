#pragma once
#include "scene/library/SceneListView.h"

namespace scene {

// Lists the scenes of the library that are not on the device yet, in the order that the user chooses. From here, many
// can be downloaded at once.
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
