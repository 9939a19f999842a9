#pragma once
#include "scene/library/SceneListView.h"

namespace scene {

// All scenes of the library, by style and by kind of room.
class SceneDownloadedNewView : public SceneListView {
    Q_OBJECT
};

class SceneDownloadedNewMediator : public SceneListMediator {
    void OnRegister() override;

    EScenePage Page() const override { return EScenePage::All; }
    void Forget() override;
    void InitMenus() override;
    Ids Query() override;
    Ids Visit() override;
    bool HasPinsFirst() const override { return _model->SelectStyle.id == u"down"; }
    void OnChoice() override;
    void OnNewCount(int count) override;
    data::TDict FunctionType() const override { return _model->SelectType; }
};

}  // namespace scene
