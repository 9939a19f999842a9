#include "catalogue/furniture/FuritureSceneCustonView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Furniture.h"
#include "ui/ViewManager.h"
#include "util/AppConst.h"

using namespace engine;
using models::Furniture;

namespace catalogue {

void FuritureSceneCustonView::OnCreate() {
    SceneListView::OnCreate();
    Child<UIButton>(this, u"BackBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
}

void FuritureSceneCustonMediator::OnRegister() {
    _visit.Begin();
    SceneListMediator::OnRegister();
}

void FuritureSceneCustonMediator::OnRemove() {
    Inject<models::SceneSeeSignal2Cmd>()->Dispatch(records::ENewPage::StoneFurniture);
    _visit.End();
}

void FuritureSceneCustonMediator::InitMenus() {
    InitMenu(u"Type", Furniture::GetCustonfurnitureShape(util::AppConst::FurnitureZone()), _shape);
}

scene::Ids FuritureSceneCustonMediator::Query() {
    return Furniture::GetEntrpriseFuritureList(util::AppConst::FurnitureZone(),
                                               {.type = _shape, .order = scene::kComplex});
}

}  // namespace catalogue
