/*
 * Fills the tab of the platform's stones. The mediator sets up the colours, asks for the types and
 * the first list, and passes the panel's filters and searches on as commands. The chips wait for
 * the types, since one of them is made from a type.
 */
#include "scene/materials/CommonProductView.h"

#include "data/Category.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/StoneSignals.h"
#include "net/Arrivals.h"
#include "net/StonePackages.h"
#include "util/Session.h"

using namespace engine;

namespace scene {

void CommonProductView::OnCreate() {
    ProductPanel::OnCreate();
    Child<UIButton>(this, u"Library/Btn_DownloadMore")->SetOnClick([] {
        Inject<models::DownloadCenterSignal2Cmd>()->Dispatch(1);
    });
    FollowStones();
}

void CommonProductView::InitHotColor(const Options& colors) {
    // Without hot colours there are no chips at all, not even those for new stones and for the
    // luxury type.
    if (colors.empty()) return;
    AddChip(QStringLiteral("上新"), true, [this](bool on) {
        // Switching the chip off asks for nothing here; only switching it on drops the search and
        // loads the new products.
        if (!on) return;
        ForgetSearch();
        Ask([this] { RefreshListView(Inject<IScene3dModel>()->GetNewProducts(), GridViewLayoutType::Default); });
    });
    for (const ui::DropOption& type : _type.options) {
        if (type._id == data::kLuxury) AddChip(type, _type);
    }
    for (const ui::DropOption& color : colors) AddChip(color, _color);
}

void CommonProductMediator::OnRegister() {
    Show(QStringLiteral("材质库全部产品页面"));
    CommonProductView* view = View();
    view->InitDropDowns({}, _scene3dModel->GetColor());
    _scene3dModel->GetProductCategory().Then(this, [this](const IScene3dModel::Options& types) {
        View()->RefreshTypes(types);
        // Must follow RefreshTypes, because InitHotColor looks for the luxury type among the
        // panel's type options.
        View()->InitHotColor(_scene3dModel->GetHotColos());
    });
    view->Ask(
        [this] { View()->RefreshListView(_scene3dModel->GetCommonListRemoverGranite(), GridViewLayoutType::Default); });

    view->filterSignal.AddListener(
        this, [](const ProductFilter& filter) { Inject<CommonProductFilterSignal2Cmd>()->Dispatch(filter); });
    view->searchSignal.AddListener(
        this, [](const QString& text) { Inject<CommonProductSearchSignal2Cmd>()->Dispatch(text); });
    // The button gets a dot while there is something new for the batch download; an empty text
    // stands for no badge.
    Child(view, u"Library/Btn_DownloadMore")
        ->setProperty("badge",
                      _home->GetNewList(records::ENewPage::StoneBatchDown).isEmpty() ? QString() : QStringLiteral("•"));
    // Stones that could not be downloaded when they were due are downloaded now.
    if (net::StonesToCome() == 0) net::QueueCatalogue(&net::ProductDownloader::Instance(), util::IsSignedIn());
}

}  // namespace scene
