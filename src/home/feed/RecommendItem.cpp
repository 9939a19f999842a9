#include "home/feed/RecommendItem.h"

#include "catalogue/stones/ItemStoneProduct.h"
#include "data/Where.h"
#include "engine/ui/Child.h"
#include "models/AppSignals.h"
#include "models/SceneSignals.h"
#include "models/StonePageModel.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "scene/library/SceneCells.h"
#include "ui/LayoutControl.h"
#include "ui/TipsBox.h"
#include "util/Util.h"

using namespace engine;
using net::DownloadType;
using util::PathIn, util::Util;

namespace home {

namespace {

constexpr int kColumns = 4, kMost = 2 * kColumns;
constexpr double kOneRow = 688, kTwoRows = 1226;

QStringList IdsOf(const data::TRecommend& group) {
    return group.recommend_ids.split(u'|', Qt::SkipEmptyParts);
}

// Fills the cell; false when the row no longer exists.
bool Show(QQuickItem* cell, const data::TRecommend& group, const QString& id) {
    if (auto room = qobject_cast<scene::ItemScene*>(cell)) {
        const auto row = scene::ReadScene(id);
        if (!row->id.isEmpty()) room->SetData(row, records::EScenePage::Home);
        return !row->id.isEmpty();
    }
    if (auto stone = qobject_cast<catalogue::ItemStoneProduct*>(cell)) {
        const data::TProduct row = Inject<models::IStonePageModel>()->GetStoneProduct(id);
        if (!row.id.isEmpty()) stone->SetData(row, records::EStonePage::None);
        return !row.id.isEmpty();
    }
    return static_cast<RecommendGridItem*>(cell)->SetData(RecommendType(group.type), id);
}

// Opens the page with all rooms, stones or paintings, whichever the group shows.
void OpenMore(const data::TRecommend& group) {
    if (RecommendType(group.type) == RecommendType::Case)
        return Inject<models::SelectMainMenuSignal4UI>()->Dispatch(records::MainMenuType::SCENE);
    const QStringList ids = IdsOf(group);
    const bool paintings = std::all_of(ids.begin(), ids.end(),
                                       [](const QString& id) { return data::SqlMgr::Instance().IsSSHHProduct(id); });
    Events::Broadcast(models::JumpInterface, paintings ? "landscape" : "stone");
}

}  // namespace

bool RecommendItem::KeepExisting(data::TRecommend& group) {
    const bool rooms = RecommendType(group.type) == RecommendType::Case;
    const QString sql = QStringLiteral("select id from %1 where id = ? and %2")
                            .arg(QLatin1String(rooms ? "TScene" : "TProduct"),
                                 QLatin1String(rooms ? data::kPublicRoom : data::kNotLocked));
    QStringList here;
    for (const QString& id : IdsOf(group)) {
        if (here.size() == kMost) break;
        here << data::QueryIds(data::SqlMgr::Instance().Connection(), sql, {id});
    }
    group.recommend_ids = here.join(u'|');
    return !here.isEmpty();
}

QString RecommendItem::TemplateOf(const data::TRecommend& group) {
    const auto type = RecommendType(group.type);
    const char* cells = type == RecommendType::Case ? "Rooms" : type == RecommendType::Mall ? "Packages" : "Stones";
    return QStringLiteral("UI/HomePage/Item/Recommended%1").arg(QLatin1String(cells));
}

double RecommendItem::HeightOf(const data::TRecommend& group) {
    return IdsOf(group).size() > kColumns ? kTwoRows : kOneRow;
}

void RecommendItem::Init(const data::TRecommend& group) {
    SetText(this, u"NameTxt", group.name);
    SetText(this, u"DescriTxt", group.description);
    Child<UIButton>(this, u"BtnMore")->SetOnClick([group] { OpenMore(group); });
    _filling.Stop();
    _filling = Fill(group);
}

// Makes one cell in each frame, as this takes a while.
Task RecommendItem::Fill(data::TRecommend group) {
    auto grid = Child<ui::LayoutControl>(this, u"ParentTrans");
    grid->SetCount(0);
    int shown = 0;
    for (const QString& id : IdsOf(group)) {
        co_await NextFrame{};
        grid->SetCount(shown + 1);
        if (Show(grid->At(shown), group, id))
            ++shown;
        else
            grid->SetCount(shown);
    }
}

void RecommendGridItem::OnCreate() {
    Child<UIButton>(this, u"DownloadBtn")->SetOnClick([this] { Download(); });
    for (const DownloadType kind : {DownloadType::Scene, DownloadType::Product}) {
        net::Follow(this, kind, [this, kind](const QStringList& ids, net::Arrival now) {
            if (!_data || kind != _type || !ids.contains(_data->id)) return;
            _here = now == net::Arrival::Here;
            RefreshStatus();
        });
    }
    Events::Add(net::ResourceDownloderProgress, this, [this](DownloadType type, QString id, qint64 done, qint64 total) {
        if (_data && type == _type && id == _data->id) scene::ShowProgress(Child(this, u"DownloadSlider"), done, total);
    });
}

bool RecommendGridItem::SetData(RecommendType type, const QString& id) {
    QString number, thumb, folder;
    if (type == RecommendType::Case) {
        const auto room = data::SqlMgr::Instance().GetHouseSceneById(id);
        if (!room) return false;
        _data = std::make_shared<data::TScene>(*room);
        _type = DownloadType::Scene;
        _here = room->_is_down == 1;
        number = room->sn;
        thumb = room->thumb;
        folder = PathIn(Util::ScenePath(), id);
    } else {
        const auto stone = data::SqlMgr::Instance().GetProductById(id);
        if (!stone) return false;
        _data = std::make_shared<data::TProduct>(*stone);
        _type = DownloadType::Product;
        _here = stone->_is_down;
        number = stone->id;
        thumb = stone->thumb;
        folder = PathIn(Util::ProductPath(), id, Util::Cache);
    }
    SetText(this, u"NameTxt", _data->name);
    SetText(this, u"NoTxt", QStringLiteral("NO.") + number);
    Child<ui::UIRawImage>(this, u"Img")->LoadAndSave(thumb, folder);
    RefreshStatus();
    return true;
}

void RecommendGridItem::RefreshStatus() {
    const bool awaited = net::IsAwaited(_type, _data->id);
    const auto task = awaited ? net::QueueOf(_type).GetTaskById(_type, _data->id) : nullptr;
    auto button = Child<UIButton>(this, u"DownloadBtn");
    button->SetText(_here ? QStringLiteral("已下载") : awaited ? QStringLiteral("取消") : QStringLiteral("下载"));
    button->SetInteractable(!_here);
    QQuickItem* progress = Child(this, u"DownloadSlider");
    progress->setVisible(task && !_here);
    if (task) scene::ShowProgress(progress, task->DownloadLength, task->TotalLength);
}

void RecommendGridItem::Download() {
    const bool awaited = net::IsAwaited(_type, _data->id);
    if (!awaited && !ui::TipsBox::CheckNet()) return;
    if (awaited)
        net::QueueOf(_type).Delete(_type, _data->id);
    else
        Events::Broadcast(models::ResourceDownloderRequest, _type, _data);
    RefreshStatus();
}

}  // namespace home
