#include "scene/library/ItemScene.h"

#include "data/SqlMgr.h"
#include "engine/ui/Child.h"
#include "models/PageState.h"
#include "models/Reports.h"
#include "models/SceneSignals.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "records/Collect.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using namespace engine;
using net::DownloadStatus, net::DownloadType, net::SceneDownloader;
using ui::TipsBox;

namespace scene {

namespace {

bool ListsDownloads(EScenePage page) {
    return page == EScenePage::All || page == EScenePage::BackgroundWall || page == EScenePage::CustomFurniture;
}

// Whether this page can also delete downloaded scenes; batch pages and shares only show them.
bool CanDelete(EScenePage page) {
    switch (page) {
        case EScenePage::None:
        case EScenePage::BatchDown:
        case EScenePage::BatchDelete:
        case EScenePage::Collect:
        case EScenePage::EnterRecommend:
        case EScenePage::ShareScene:
        case EScenePage::StoneFurniture:
            return false;
        case EScenePage::All:
        case EScenePage::BackgroundWall:
        case EScenePage::Custom:
        case EScenePage::Saved:
        case EScenePage::Home:
        case EScenePage::Search:
        case EScenePage::SearchAll:
        case EScenePage::Filter:
        case EScenePage::Recommend:
        case EScenePage::StoneRecommend:
        case EScenePage::SearchStoneResult:
        case EScenePage::SearchStoneAll:
        case EScenePage::StoneAllScene:
        case EScenePage::CustomFurniture:
            return true;
    }
    return false;
}

const data::SceneSaved* DesignOf(const data::TScene& row) {
    return dynamic_cast<const data::SceneSaved*>(&row);
}

// Tells the user that a change could not be stored, and that everything is as it was.
void TellNotStored(const QString& title) {
    TipsBox::CreatTipbox(QStringLiteral("请检查设备的存储空间后重试"), title);
}

}  // namespace

QString RoomOf(const data::TScene& row) {
    const auto* design = DesignOf(row);
    return design ? design->_scene_id : row.id;
}

void ShowProgress(QQuickItem* progress, qint64 done, qint64 total) {
    constexpr qint64 kMega = 1 << 20;
    progress->setProperty("text", QStringLiteral("%1MB/%2MB").arg(done / kMega).arg(total / kMega));
    progress->setProperty("position", double(done) / std::max<qint64>(1, total));
}

void ItemScene::OnCreate() {
    _picture = Child<ui::UIRawImage>(this, u"RawImage");
    _download = Child<UIButton>(this, u"Info/DownloadBtn");
    _collect = Child<UIToggle>(this, u"Info/CollectTogBtn");
    _progress = Child(this, u"Slider_download");
    FollowEvents();
}

void ItemScene::Show(QStringView path, bool visible) {
    if (QQuickItem* part = Child(this, path)) part->setVisible(visible);
}

// Shows a text that only some scenes have.
void ItemScene::ShowText(QStringView path, const QString& text) {
    Child(this, path)->setProperty("text", text);
    Show(path, !text.isEmpty());
}

void ItemScene::FollowEvents() {
    net::Follow(this, DownloadType::Scene, [this](const QStringList& ids, net::Arrival now) {
        if (!_data || !ids.contains(RoomOf(*_data))) return;
        const bool hasCome = now == net::Arrival::Here && _data->_is_down != 1;
        _data->_is_down = now == net::Arrival::Here;
        if (hasCome && DesignOf(*_data))
            ui::Tips::Create(ui::TipsType::MESSAGE_HINT, QStringLiteral("场景已下载，可以打开方案了"));
        if (now == net::Arrival::Away && !DesignOf(*_data)) _data->_top_time = 0;
        RefreshStatus();
    });
    Events::Add(net::ResourceDownloderProgress, this, [this](DownloadType type, QString id, qint64, qint64) {
        if (type == DownloadType::Scene && _data && id == RoomOf(*_data)) RefreshStatus();
    });
    Events::Add(models::SceneCollectionResponse, this, [this](QString id, int collected) {
        if (id != GetId()) return;
        _data->_is_collect = collected;
        _collect->SetCheck(collected == 1, true);
    });
    Events::Add(models::SceneLoading, this, [this](bool busy, QString id) {
        if (id == GetId()) Show(u"Loading", busy);
    });
}

void ItemScene::SetData(const ScenePtr& scene, EScenePage page, Select select, bool selected) {
    _data = scene;
    _page = page;
    _data->_usePage = int(page);
    _select = std::move(select);
    Child(this, u"Toggle_Select")->setProperty("on", selected);
    setProperty("selectable", bool(_select));

    SetText(this, u"Info/Name", _data->name);
    SetText(this, u"Info/NoText", _data->sn.isEmpty() ? QString() : QStringLiteral("NO.") + _data->sn);
    Show(u"Info/New", _data->IsNew());
    Show(u"RawImage/Info/VR", _data->type_id == data::TScene::Panorama);
    Show(u"RawImage/Info/HW", _data->type_id == data::TScene::SingleView && _data->LooksAround());
    Show(u"RawImage/Info/CAD", !_data->package_cad.isEmpty());
    _collect->SetCheck(_data->_is_collect == 1, true);
    ShowLabels();

    const bool custom = _data->belong_id == 2, saved = DesignOf(*_data);
    Show(u"RawImage/Info/Custom", custom);
    const auto made = [this] {
        return util::TimeUtil::UnixTimestampToDateTime(_data->created_at).toString(QStringLiteral("yyyy.MM.dd"));
    };
    ShowText(u"RawImage/CustomizedTime", custom && !saved ? QStringLiteral("定制时间:") + made() : QString());
    Show(u"Info/CollectTogBtn", !saved);
    Show(u"Info/ReNameBtn", saved && CanDelete(_page));
    Show(u"Loading", false);
    if (saved)
        _picture->SetFile(
            util::PathIn(util::Util::SceneSavedPath(), _data->id, util::Util::GetFileNamePrefix(_data->thumb)));
    else
        _picture->LoadAndSave(_data->thumb, util::PathIn(util::Util::ScenePath(), _data->id));
    RefreshStatus();
}

// Shows as many labels as there is room for.
void ItemScene::ShowLabels() {
    const bool branded = _data->company_id == util::AppConst::FurnitureZone();
    const auto* brand =
        branded ? data::SqlMgr::Instance().GetSceneEnterprise(QString::number(*_data->company_id)) : nullptr;
    ShowText(u"Info/CorporateBrand", brand ? QStringLiteral("品牌：") + brand->name : QString());

    QStringList labels = branded ? QStringList() : _data->prod_label.split(u',');
    labels.removeIf([](const QString& label) { return label.trimmed().isEmpty(); });
    QQuickItem* panel = Child(this, u"Info/ProductList");
    double room = panel->width();
    for (QQuickItem* slot : panel->childItems()) {
        QString label = labels.isEmpty() ? QString() : labels.takeFirst();
        constexpr int kMost = 12;  // characters; with one more, not even the first label would fit
        if (label.size() > kMost) label = label.first(kMost - 1) + u'…';
        slot->setProperty("text", label);
        const bool fits = !label.isEmpty() && slot->width() <= room;
        slot->setVisible(fits);
        room = fits ? room - slot->width() - 12 : 0;
    }
}

void ItemScene::RefreshStatus() {
    const bool saved = DesignOf(*_data), here = saved || _data->_is_down == 1;
    const auto& queue = SceneDownloader::Instance();
    const auto task = queue.GetTaskById(DownloadType::Scene, RoomOf(*_data));
    // A server that does not answer may take any time, so a download can be cancelled as soon as its turn has come.
    const bool awaited = task && !task->ByItself && task->Status != DownloadStatus::Pause;
    _isComing = awaited && queue.IsDownloading(DownloadType::Scene, task->ID);
    const bool waits = awaited && !_isComing;

    if (task) ShowProgress(_progress, task->DownloadLength, task->TotalLength);
    _progress->setVisible((saved || !here) && awaited &&
                          (task->Status == DownloadStatus::Downloading || task->DownloadLength > 0));
    // Shows that the download of a design's room begins, because a design has no download button that says so.
    const bool begins = saved && awaited && !_progress->isVisible();
    if (saved || awaited) Show(u"Loading", begins);

    const bool offered = !_data->PackageUrl().isEmpty();
    _download->SetText(waits ? QStringLiteral("等待") : _isComing ? QStringLiteral("取消") : QStringLiteral("下载"));
    _download->SetInteractable(!waits);
    _download->SetActive(!here && offered && (!_select || awaited));
    Show(u"Info/ProhibitDownloadBtn", !here && !offered);
    Show(u"Info/DeleteBtn", here && CanDelete(_page));
    Show(u"Info/TopBtn", here && ListsDownloads(_page));
    Child(this, u"Info/TopBtn")->setProperty("on", _data->_top_time > 0);
}

void ItemScene::Open() {
    models::PageState::openedScene = _data->id;
    _data->_usePage = int(_page);  // a page over this one may have shown the scene since
    Events::Broadcast(models::OpenSceneDetail, _data);
}

void ItemScene::Download() {
    if (!_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Scene)) return;
    if (_isComing) return SceneDownloader::Instance().Delete(DownloadType::Scene, _data->id);
    if (!TipsBox::CheckNet()) return;
    Events::Broadcast(models::ResourceDownloderRequest, DownloadType::Scene, models::RowPtr(_data));
    models::CountTap("下载场景按钮", "sceneDownload_Bt", _data->id);
}

void ItemScene::Collect(bool on) {
    Events::Broadcast(
        models::SceneCollection,
        records::SceneCollectionRequestData{.action = on ? QStringLiteral("collection") : QStringLiteral("cancel"),
                                            .sceneId = _data->id,
                                            .isCollect = _data->_is_collect});
}

void ItemScene::Share() {
    if (!TipsBox::CheckNet()) return;
    if (DesignOf(*_data)) return Events::Broadcast(models::SceneShareSaved, _data);
    if (!_data->package_preview.isEmpty()) return Events::Broadcast(models::SceneShareOriginal, _data);
    TipsBox::CreatTipbox(QStringLiteral("场景分享失败，此场景暂无预览包！"), QStringLiteral("场景分享"));
}

// The cell may show another scene by the time that the box is answered.
void ItemScene::Rename() {
    TipsBox::CreateInputTipsBox(
        QStringLiteral("名称修改"), {},
        [cell = QPointer(this), scene = _data](const QString& name) {
            scene->Rename(name);
            if (scene->name != name) return TellNotStored(QStringLiteral("名称修改失败"));
            if (cell && cell->_data == scene) SetText(cell, u"Info/Name", scene->name);
        },
        [] {}, QStringLiteral("确定"));
}

void ItemScene::Delete() {
    const bool custom = _page == EScenePage::Custom, saved = DesignOf(*_data);
    const auto confirmed = [scene = _data] {
        scene->Delete();
        if (!DesignOf(*scene)) net::TellArrival(DownloadType::Scene, {scene->id}, net::Arrival::Away);
        Events::Broadcast(models::SceneDelete, scene);
    };
    TipsBox::CreatTipbox(
        saved    ? QStringLiteral("删除后保存场景将被清除无法找回")
        : custom ? QStringLiteral("删除后可以再次下载使用")
                 : QStringLiteral("删除本地场景后，如有置顶属性会被清空但可以再次下载使用"),
        custom ? QStringLiteral("删除定制场景") : QStringLiteral("删除本地场景"), confirmed, {}, [] {},
        QStringLiteral("删除"));
}

void ItemScene::Tick(bool on) {
    if (_select) _select(on, _data);
}

void ItemScene::ToTop() {
    const auto scene = _data;  // the list may be filled anew
    const int before = scene->_top_time;
    scene->ToTop();
    if (scene->_top_time == before) return TellNotStored(QStringLiteral("置顶失败"));
    RefreshStatus();
    Events::Broadcast(models::SceneTop, scene);
    models::CountTap("置顶场景按钮", "sceneTop_Bt", scene->id);
}

}  // namespace scene
