#include "catalogue/furniture/FuritureSceneCustonView.h"

#include "catalogue/furniture/StoneLandscapeView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Furniture.h"
#include "ui/ViewManager.h"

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
    InitMenu(u"Type", Furniture::GetCustonfurnitureShape(ZoneCompany()), _shape);
}

scene::Ids FuritureSceneCustonMediator::Query() {
    return Furniture::GetEntrpriseFuritureList(ZoneCompany(), {.type = _shape, .order = scene::kComplex});
}

}  // namespace catalogue
