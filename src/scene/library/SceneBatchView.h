#pragma once
#include "engine/ui/Button.h"
#include "scene/library/SceneListView.h"

namespace scene {

// Lists scenes, each with a box to tick, and has one action for all that are ticked. Its template fills a `SceneBatch`.
class SceneBatchView : public SceneListView {
    Q_OBJECT
 public:
    void OnCreate() override;
};

// Takes many scenes or saved designs off the device.
class SceneBatchDeleteView : public SceneBatchView {
    Q_OBJECT
    void OnCreate() override;

    void Show(const data::TDict& type);
    void AskToDelete();
    void Delete(const QStringList& ids);
    QStringList _listed;                  // the scenes on the page below
    EScenePage _page = EScenePage::None;  // the page below
    engine::Inject<models::IScenePageModel> _model;
};

// Downloads many scenes.
class SceneBatchDownView : public SceneBatchView {
    Q_OBJECT
    void OnCreate() override;

    QStringList OnScreen();
    void RefreshTasks();  // the mark on the button that leads to the download tasks

    data::TDict _order, _type;
    engine::Inject<models::IScenePageModel> _model;
};

}  // namespace scene
