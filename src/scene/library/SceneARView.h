#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Button.h"
#include "models/ScenePageModel.h"
#include "net/DownloadTasks.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"
#include "ui/View.h"

namespace scene {

// The cell of a template, in which stone is laid in the camera's picture. It follows the download by itself.
class ItemSceneAr : public ui::ItemBase {
    Q_OBJECT
 public:
    void SetData(const data::TArTemplate& row);
    void SetEmpty() { setProperty("empty", true); }
    QString GetId() const { return _data.id; }

    // Called by the template.
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Download();
    Q_INVOKABLE void Delete();

 private:
    void OnCreate() override;
    void RefreshStatus();
    void Track(const char* label) const;

    data::TArTemplate _data;
    engine::UIButton* _download = nullptr;
    QQuickItem* _progress = nullptr;
};

// Lists the templates, by style and space.
class SceneARView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

 private:
    void ShowTemplates(std::vector<data::TArTemplate> templates);
    ui::CellList* _list = nullptr;
    std::vector<data::TArTemplate> _templates;
    engine::Inject<models::IScenePageModel> _model;
};

class SceneARMediator : public engine::MediatorOf<SceneARView> {
    void OnRegister() override;
};

}  // namespace scene
