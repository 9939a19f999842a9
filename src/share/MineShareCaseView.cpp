/*
 * Shows what the user has shared before and lets them open, share, delete or combine it. The
 * gallery page leads to one of two lists, whose cells keep only ids and read each case from the
 * database when a row is filled. Actions on a row leave as broadcast events with a copy of the
 * case. A combined share gathers the ticked ids, reads them again and sends them on together.
 */
#include "share/MineShareCaseView.h"

#include "data/SqlMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "models/ShareSignals.h"
#include "share/SharePages.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/Util.h"

using namespace engine;
using records::EShareOrgin;
using ui::TipsBox, ui::ViewManager;
using util::AnalyticsMgr, util::Util;

namespace share {

namespace {

// The stored thumb is replaced by what ThumbOf gives, which SetData then appends to the folder of
// shared pictures. Empty if the id has no record.
std::optional<TSceneShareCase> ReadCase(const QString& id) {
    auto shared = data::SqlMgr::Instance().Find<TSceneShareCase>(id);
    if (shared) shared->thumb = ThumbOf(*shared);
    return shared;
}

// Adds the scene to a case that is shared from the list.
void AttachScene(TSceneShareCase& shared) {
    auto scene = data::SqlMgr::Instance().GetHouseSceneById(shared.sceneId);
    if (!scene) return;  // the scene is no longer in the catalogue; the pictures can be shared nevertheless
    // Marks the scene as reached through a share, before it is moved into the case.
    scene->_usePage = int(records::EScenePage::ShareScene);
    shared._scene = std::make_shared<data::TScene>(std::move(*scene));
}

}  // namespace

void ItemShareScene::SetData(const TSceneShareCase& shared, Select select, bool isSelected) {
    _data = shared;
    _select = std::move(select);
    SetText(this, u"Name", shared.name);
    SetText(this, u"AddTime", DayOf(shared.created_at));
    setProperty("selected", isSelected);
    Child<Picture>(this, u"RawImage")->SetFile(Util::SceneSharePath() + shared.thumb);
}

void ItemShareScene::Open() {
    TrackMine(_data.type == 1 ? "查看VR场景分享图" : "查看普通场景分享图");
    Events::Broadcast(models::OpenSceneShareCase, TSceneShareCase(_data));
}

void ItemShareScene::Share() {
    TrackMine("尝试在分享场景图库再次分享");
    // The scene is looked up at the tap and not when the row is filled, which spares the list a
    // query for each row. It stays in _data afterwards.
    AttachScene(_data);
    Events::Broadcast(models::ShareSceneShareCase, TSceneShareCase(_data));
}

void ItemShareScene::Delete() {
    TipsBox::CreatTipbox(
        QStringLiteral("删除后分享图将被清除无法找回"), QStringLiteral("删除分享图"),
        [shared = _data] {
            TrackMine("删除分享图库方案");
            Events::Broadcast(models::DeleteSceneShareCase, shared);
        },
        [] {}, {}, QStringLiteral("删除"));
}

void MineShareCaseMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("分享场景图库页面"));
    Child<UIButton>(View(), u"TopTool/Button_return")->SetOnClick([this] { Leave(View()); });
    // Type 1 stands for VR cases here and in Open; other values lead to the list of plain ones.
    InitTabs(View(), [](int type) {
        TrackMine(type == 1 ? "查看VR场景分享图库次数" : "查看普通场景分享图库次数");
        if (type == 1)
            ViewManager::Instance().Open(ui::MineShareCaseVrUI());
        else
            ViewManager::Instance().Open(ui::MineShareCasePlaneUI());
    });
}

ShareCells::ShareCells(ui::CellList* list) : IdCells(list) {
    list->SetFill<ItemShareScene>([this](int i, ItemShareScene* cell) {
        const QString& id = Ids()[i];
        const auto tick = [this](bool on, const TSceneShareCase& shared) { Tick(on, shared.id); };
        // A record that has vanished gives an empty case, so the row is still filled. The tick is
        // looked up by id and therefore survives when a row is filled again.
        cell->SetData(ReadCase(id).value_or(TSceneShareCase()), tick, Selected().contains(id));
    });
}

// Cells() is null until this has run, so the mediator can show the list only afterwards.
void MineShareCaseList::OnCreate() {
    _cells = new ShareCells(Child<ui::CellList>(this, u"ProductScrollView"));
    Child<UIButton>(this, u"BatchShareBtn")->SetOnClick([this] { OnBatchShareClick(); });
}

void MineShareCaseList::OnBatchShareClick() {
    Cases selected;
    for (const QString& id : _cells->Selected())
        if (auto shared = ReadCase(id)) selected.push_back(std::move(*shared));
    // Counts the cases that could be read, not the ticks: with three ticked and two of them gone,
    // one is left and the message appears. It also guarantees that front() below exists.
    if (selected.size() < 2)
        return void(TipsBox::CreatTipbox(QStringLiteral("请选择至少2个方案"), QStringLiteral("分享方案")));
    TrackMine("场景图库使用组合分享");
    // Of the combined cases, the first alone gets its scene attached.
    AttachScene(selected.front());
    if (Inject<models::IUserModel>()->CheckShareInfo(EShareOrgin::SceneBatch, selected))
        Inject<models::ShowShareSceneSignal2Cmd>()->Dispatch(selected);
}

void MineShareCaseListMediator::OnRegister() {
    // After a batch deletion the list is read again, with reset false in place of the true used on
    // entering.
    Inject<ShareCaseBatchDeleteSignal2UI>()->AddListener(this, [this] { Show(false); });
    Show(true);
}

}  // namespace share
