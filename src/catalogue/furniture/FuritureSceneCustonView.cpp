#include "catalogue/furniture/FuritureSceneCustonView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Furniture.h"
#include "models/PageVisit.h"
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
    models::TrackTab(this, "石材家具按钮", "石材家具页面", "stoneFurniture");
    models::SeeAll(this, records::ENewPage::StoneFurniture);
    SceneListMediator::OnRegister();
}

void FuritureSceneCustonMediator::InitMenus() {
    InitMenu(u"Type", Furniture::GetCustonfurnitureShape(util::AppConst::FurnitureZone()), _shape);
}

scene::Ids FuritureSceneCustonMediator::Query() {
    return Furniture::GetEntrpriseFuritureList(util::AppConst::FurnitureZone(),
                                               {.type = _shape, .order = scene::kComplex});
}

}  // namespace catalogue
