#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "models/ScenePageModel.h"
#include "models/UserModel.h"
#include "net/DownloadTasks.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"

namespace scene {

using models::ScenePtr;
using records::EScenePage;

// The cell that shows a scene, wherever scenes are listed: in a template `ItemScene {}`, 352 x 536 or wider. It follows
// downloads and favourites by itself, and what its buttons ask for goes over the event bus.
class ItemScene : public ui::ItemBase {
    Q_OBJECT
 public:
    using ItemBase::ItemBase;
    using Select = std::function<void(bool on, const ScenePtr& scene)>;

    // `page` is where the cell stands. With `select` it has a box to tick.
    void SetData(const ScenePtr& scene, EScenePage page, Select select = {}, bool selected = false);
    QString GetId() const { return _data ? _data->id : QString(); }

 private:
    void OnCreate() override;
    void WireActions();
    void FollowEvents();

    void ShowLabels();
    void RefreshStatus();
    void SetProgress(qint64 done, qint64 total);
    // The scene whose package the cell tells of: a saved design belongs to another one.
    QString PackageId() const;
    bool Shows(net::DownloadType type, const QString& id) const;

    void Open();
    void Download();
    void Collect(bool on);
    void Share();
    void Rename();
    void Delete();
    void ToTop();
    void Show(QStringView path, bool visible);

    ScenePtr _data;
    EScenePage _page = EScenePage::None;
    Select _select;
    ui::UIRawImage* _picture = nullptr;
    engine::UIButton* _download = nullptr;
    engine::UIToggle* _collect = nullptr;
    QQuickItem* _progress = nullptr;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
