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

// The id of the scene whose package a row needs: for a saved design, that is the scene in which it was made.
QString RoomOf(const data::TScene& row);

// Shows how much has been downloaded, in a cell's `DownloadProgress`: "38MB/61MB".
void ShowProgress(QQuickItem* progress, qint64 done, qint64 total);

// The cell that shows a scene, wherever scenes are listed: in a template `ItemScene {}`, 352 x 536 or wider. It follows
// downloads and favourites by itself; its buttons send their requests over the event bus.
class ItemScene : public ui::ItemBase {
    Q_OBJECT
 public:
    using Select = std::function<void(bool on, const ScenePtr& scene)>;

    // `page` is where the cell stands. With `select` it has a box to tick.
    void SetData(const ScenePtr& scene, EScenePage page, Select select = {}, bool selected = false);
    QString GetId() const { return _data ? _data->id : QString(); }

    // Called by the template.
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Download();
    Q_INVOKABLE void Collect(bool on);
    Q_INVOKABLE void Share();
    Q_INVOKABLE void Rename();
    Q_INVOKABLE void Delete();
    Q_INVOKABLE void ToTop();
    Q_INVOKABLE void Tick(bool on);

 private:
    void OnCreate() override;
    void FollowEvents();

    void ShowLabels();
    void RefreshStatus();

    void Show(QStringView path, bool visible);
    void ShowText(QStringView path, const QString& text);

    ScenePtr _data;
    EScenePage _page = EScenePage::None;
    Select _select;
    bool _isComing = false;  // whether its download can be cancelled
    ui::UIRawImage* _picture = nullptr;
    engine::UIButton* _download = nullptr;
    engine::UIToggle* _collect = nullptr;
    QQuickItem* _progress = nullptr;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
