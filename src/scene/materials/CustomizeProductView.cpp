#include "scene/materials/CustomizeProductView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/AccountSignals.h"
#include "models/AddProducts.h"
#include "models/OwnStoneSignals.h"
#include "models/SceneSignals.h"
#include "net/Arrivals.h"
#include "net/ResUploader.h"
#include "util/Session.h"

using namespace engine;

namespace scene {

void CustomizeProductView::OnCreate() {
    ProductPanel::OnCreate();
    Child<UIButton>(this, u"Library/Button_upLoad")->SetOnClick([] {
        Track("尝试通过材质库上传产品");
        models::AddProducts(models::FromLibrary);
    });
}

void CustomizeProductMediator::OnRegister() {
    Show(QStringLiteral("材质库我的产品页面"));
    CustomizeProductView* view = View();
    ShowAll();

    view->filterSignal.AddListener(
        this, [](const ProductFilter& filter) { Inject<CustomProductFilterSignal2Cmd>()->Dispatch(filter); });
    view->searchSignal.AddListener(
        this, [](const QString& text) { Inject<CustomProductSearchSignal2Cmd>()->Dispatch(text); });
    Inject<models::AddCustomizeProductSignal>()->AddListener(this, [this](const auto&) {
        View()->InitDropDowns(_scene3dModel->GetCustomizeProductCategory());
        View()->Ask();  // the new product must be seen, whatever was chosen
    });
    // The user can sign in over an open room, even with another account; then its products come from the cloud.
    Inject<models::LoginInitFinishSignal2UI>()->AddListener(this, [this] { ShowAll(); });
    Inject<models::AccountRowsSignal2UI>()->AddListener(this, [this] {
        if (util::Viewer() != _account) ShowAll();
    });
    net::Follow(this, net::DownloadType::CustomStone, [this](const QStringList&, net::Arrival now) {
        if (now != net::Arrival::Here) return;
        _takingIn.Stop();
        _takingIn = TakeIn();
    });
    // The marks on the stones tell which are in the cloud. They change only after the last upload, because thousands
    // may follow each other.
    Events::Add(net::ResourceUploadFinished, this, [view](net::EUploadType, QString, net::UploadReply) {
        if (net::ResUploader::Instance().IsAllUploadFinish()) view->AskAgain();
    });
    Inject<models::StoneTopSignal12UI>()->AddListener(this, [view](const auto&) { view->Ask(); });
}

void CustomizeProductMediator::ShowAll() {
    _account = util::Viewer();
    View()->InitDropDowns(_scene3dModel->GetCustomizeProductCategory());
    View()->Ask([this] {
        View()->RefreshListView(IScene3dModel::Here(_scene3dModel->GetCustomizeProducts()),
                                GridViewLayoutType::Default);
    });
}

// Adds stones that have arrived. They may come one after another for minutes, while the user searches and chooses.
Task CustomizeProductMediator::TakeIn() {
    View()->AskAgain();
    while (View()->IsChoosingType()) co_await NextFrame{};
    View()->RefreshTypes(_scene3dModel->GetCustomizeProductCategory());
}

}  // namespace scene
