#include "models/WayBack.h"

#include "models/FilterModel.h"
#include "models/PageState.h"
#include "models/ScenePageModel.h"
#include "models/SceneSignals.h"
#include "models/SearchSignals.h"
#include "models/StoneSignals.h"
#include "models/ViewLock.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"

using namespace engine;
using records::EScenePage;
using util::AppConst;

namespace models {

namespace {

void OpenAll(const std::vector<ui::BaseUI>& pages) {
    for (const ui::BaseUI& page : pages) ui::ViewManager::Instance().Open(page);
}

void OpenStone() {
    if (PageState::product1) Events::Broadcast(OpenProductDetail, *PageState::product1);
}

}  // namespace

EScenePage CameFrom() {
    if (!AppConst::ReturnFromScene) return EScenePage::None;
    const ScenePtr room = Inject<IScenePageModel>()->houseScene;
    return room ? EScenePage(room->_usePage) : EScenePage::None;
}

void LeadBack() {
    switch (CameFrom()) {
        case EScenePage::Search:
            OpenAll({ui::SearchViewUI(), ui::SearchResultUI()});
            break;
        case EScenePage::SearchAll:
            OpenAll({ui::SearchViewUI(), ui::SearchResultUI(), ui::SearchAllSceneUI()});
            break;
        case EScenePage::SearchStoneResult:
            OpenAll({ui::SearchViewUI(), ui::SearchResultUI()});
            OpenStone();
            break;
        case EScenePage::SearchStoneAll:
            OpenAll({ui::SearchViewUI(), ui::SearchResultUI(), ui::SearchAllStoneUI()});
            OpenStone();
            break;
        case EScenePage::StoneAllScene:
            OpenStone();
            break;
        case EScenePage::CustomFurniture:
            OpenAll({ui::FuritureSceneCustonViewUI()});
            break;
        case EScenePage::Filter: {
            const Inject<IFilterModel> filter;
            Inject<FilterSignal2Cmd>()->Dispatch(filter->SelectedFilterType, filter->FilterParaList);
            break;
        }
        default:
            break;
    }
    AppConst::ReturnFromScene = false;
}

EScenePage StoneScenes() {
    const auto& views = ui::ViewManager::Instance();
    if (views.Contains(ui::SearchAllStoneUI())) return EScenePage::SearchStoneAll;
    return views.Contains(ui::SearchResultUI()) ? EScenePage::SearchStoneResult : EScenePage::StoneAllScene;
}

void AskToLeaveRoom(std::function<void()> leave) {
    ui::TipsBox::CreatTipbox(
        QStringLiteral("如果当前场景有继续设计的需求，建议保存当前场景。直接退出请点退出按钮，继续编辑请取消。"),
        QStringLiteral("要退出场景吗？"), [leave = std::move(leave), lock = ViewLock()] { leave(); }, [] {}, [] {},
        QStringLiteral("退出"), QStringLiteral("取消"));
}

}  // namespace models
