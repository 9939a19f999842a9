#include "share/MineShareCaseView.h"

#include "data/SqlMgr.h"
#include "engine/core/Events.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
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

const QString kPage = QStringLiteral("分享场景图库页面");

// Shared from the list, a case comes with its scene.
void AttachScene(TSceneShareCase& shared) {
    auto scene = data::SqlMgr::Instance().GetHouseSceneById(shared.sceneId);
    if (!scene) return;  // it has left the catalogue; its pictures can be shared all the same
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
    Events::Broadcast("open scene share case", TSceneShareCase(_data));
}

void ItemShareScene::Share() {
    TrackMine("尝试在分享场景图库再次分享");
    AttachScene(_data);
    Events::Broadcast("share scene share case", TSceneShareCase(_data));
}

void ItemShareScene::Delete() {
    TrackMine("删除分享图库方案");
    Events::Broadcast("delete scene share case", TSceneShareCase(_data));
}

void MineShareCaseMediator::OnRegister() {
    AnalyticsMgr::TrackPageBegin(kPage);
    Child<UIButton>(View(), u"TopTool/Button_return")->SetOnClick([this] { Leave(View()); });
    InitTabs(View(), [](int type) {
        TrackMine(type == 1 ? "查看VR场景分享图库次数" : "查看普通场景分享图库次数");
        if (type == 1) ViewManager::Instance().Open(ui::MineShareCaseVrUI());
        else ViewManager::Instance().Open(ui::MineShareCasePlaneUI());
    });
}

void MineShareCaseMediator::OnRemove() { AnalyticsMgr::TrackPageEnd(kPage); }

void MineShareCaseList::OnCreate() {
    _list = Child<ui::CellList>(this, u"ProductScrollView");
    _list->SetFill<ItemShareScene>([this](int i, ItemShareScene* cell) {
        const QString& id = dataList[i].id;
        const bool isSelected = std::any_of(selectList.begin(), selectList.end(), [&](const auto& one) { return one.id == id; });
        cell->SetData(dataList[i], [this](bool on, const TSceneShareCase& shared) { Select(on, shared); }, isSelected);
    });
    Child<UIButton>(this, u"BatchShareBtn")->SetOnClick([this] { OnBatchShareClick(); });
}

void MineShareCaseList::RefreshDataList(Cases cases) {
    dataList = std::move(cases);
    selectList.clear();
    _list->Show(int(dataList.size()));
}

void MineShareCaseList::Select(bool on, const TSceneShareCase& shared) {
    std::erase_if(selectList, [&](const TSceneShareCase& one) { return one.id == shared.id; });
    if (on) selectList.push_back(shared);
}

void MineShareCaseList::OnBatchShareClick() {
    if (selectList.size() < 2)
        return void(TipsBox::CreatTipbox(QStringLiteral("请选择至少2个方案"), QStringLiteral("分享方案")));
    shareSelectSignal.Dispatch(selectList);
    TrackMine("场景图库使用组合分享");
}

void MineShareCaseListMediator::OnRegister() {
    View()->shareSelectSignal.AddListener(this, [this](const Cases& cases) { ShareSelected(cases); });
    Inject<ShareCaseBatchDeleteSignal2UI>()->AddListener(this, [this] { Show(); });
    // The share that waited for the company's address goes on.
    Inject<models::UpdatShareInfoSignal2UI>()->AddListener(this, [this] {
        const auto* cases = std::any_cast<Cases>(&_user->ShareData);
        if (_user->ShareOrgin == EShareOrgin::SceneBatch && cases) Inject<models::ShowShareSceneSignal2Cmd>()->Dispatch(*cases);
    });
    Show();
}

void MineShareCaseListMediator::ShareSelected(Cases cases) {
    AttachScene(cases.front());
    if (_user->CheckShareInfo(EShareOrgin::SceneBatch, cases)) Inject<models::ShowShareSceneSignal2Cmd>()->Dispatch(cases);
}

}  // namespace share
