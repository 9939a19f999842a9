#include "catalogue/room/EnterpriseProductView.h"

#include "data/Where.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/EnterpriseUnlock.h"
#include "models/Furniture.h"
#include "models/StoneSignals.h"
#include "net/Downloaders.h"
#include "net/StonePackages.h"
#include "scene/core/SceneMgr.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;
using ui::DropOption;
using util::AppConst;

namespace catalogue {

namespace {

const QString kHouseBrand = QStringLiteral("21");  // the brand of whose stones the furniture is made

bool IsLocked(const data::TEnterprise& brand) {
    return brand.is_encrypted == 1;
}

}  // namespace

void EnterpriseProductView::OnCreate() {
    ProductPanel::OnCreate();
    WatchList(Child<Dropdown>(this, u"UIDropDown_Etprise"), QStringLiteral("查看品牌产品"));
    Child<UIButton>(this, u"UnLock/Submit")->SetOnClick([this] { Unlock(); });
    FollowStones();
}

void EnterpriseProductView::InitEnterpriseDropDown(const std::vector<data::TEnterprise>& brands, const QString& chosen,
                                                   bool fixed) {
    std::vector<DropOption> options;
    for (const data::TEnterprise& brand : brands) options.push_back({brand.name, brand.id, 0, IsLocked(brand)});
    const bool isKnown =
        std::any_of(options.begin(), options.end(), [&](const DropOption& o) { return o._id == chosen; });
    if (!isKnown) options.insert(options.begin(), {QStringLiteral("请选择"), {}});
    auto list = Child<Dropdown>(this, u"UIDropDown_Etprise");
    _enterprise.Init(
        list, options, [this](const DropOption&) { enterpriseSignal.Dispatch(); }, isKnown ? chosen : QString());
    list->SetInteractable(!fixed);
}

QString EnterpriseProductView::Enterprise() const {
    const auto chosen = _enterprise.GetDropOption();
    return chosen ? chosen->_id : QString();
}

void EnterpriseProductView::InitHotColor(const Options& colors) {
    for (const DropOption& color : colors) AddChip(color, _color);
}

void EnterpriseProductView::SetState(bool chosen, bool locked) {
    _chosen = chosen;
    _locked = locked;
    Child<UIInput>(this, u"UnLock/Password")->SetInputText({});
    Child<UIButton>(this, u"UnLock/Submit")->SetBusy(false);
    Q_EMIT changed();
}

void EnterpriseProductView::Unlock() {
    const QString typed = Child<UIInput>(this, u"UnLock/Password")->InputText();
    if (typed.trimmed().isEmpty()) return ShowRefusal(QStringLiteral("请输入密码"));
    Child<UIButton>(this, u"UnLock/Submit")->SetBusy(true);
    Inject<models::EnterpriseUnlockSignal2Cmd>()->Dispatch({Enterprise(), util::Util::md5(typed)});
}

void EnterpriseProductView::ShowRefusal(const QString& message) {
    Child<UIButton>(this, u"UnLock/Submit")->SetBusy(false);
    Child<UIInput>(this, u"UnLock/Password")->SetError(message);
}

void EnterpriseProductMediator::OnRegister() {
    Show(QStringLiteral("材质库品牌产品页面"));
    _isFixed = AppConst::InScene && models::Furniture::IsOfZone(scene::SceneMgr::Instance().Scene());
    EnterpriseProductView* view = View();
    view->filterSignal.AddListener(this, [view](const scene::ProductFilter& filter) {
        const QString brand = view->Enterprise();
        if (!brand.isEmpty()) Inject<scene::EnterpriseProductFilterSignal2Cmd>()->Dispatch(brand, filter);
    });
    view->searchSignal.AddListener(
        this, [](const QString& text) { Inject<scene::EnterpriseProductSearchSignal2Cmd>()->Dispatch(text); });
    view->enterpriseSignal.AddListener(this, [this] { SelectEnterpsiee(); });
    Inject<models::EnterpriseUnlockSignal2UI>()->AddListener(this, [this](bool success, const QString& text) {
        if (!success) return View()->ShowRefusal(text);
        DownloadMissing(text);
        ShowBrands();
    });
    view->InitHotColor(_scene3dModel->GetHotColos());
    ShowBrands();
}

void EnterpriseProductMediator::ShowBrands() {
    View()->InitEnterpriseDropDown(_model->EnterpriseList(),
                                   _isFixed ? kHouseBrand : AppConst::EnterpriseSelectionRecord(), _isFixed);
    if (!View()->Enterprise().isEmpty()) SelectEnterpsiee();
}

void EnterpriseProductMediator::SelectEnterpsiee() {
    const QString id = View()->Enterprise();
    const auto brand = _model->GetEnterprise(id);
    if (!brand) return View()->SetState(false, false);
    if (!_isFixed) AppConst::EnterpriseSelectionRecord = id;
    _scene3dModel->SelectedEnterpriseId = id;
    util::AnalyticsMgr::TrackEventWithParameters("材质库板块", "选中品牌产品", {{"品牌名称", brand->name}});

    scene::ProductPanel::Options types;
    for (const data::TDict& type : _model->GetEnterpriseTypeList(id)) {
        if (type.id != u"0") types.push_back({type.name, type.id});
    }
    View()->InitDropDowns(types, _scene3dModel->GetColor());
    // If all stones of the brand are on the device, they can be used without the password.
    data::Where missing;
    missing.Add("enter_id = ?", {id});
    missing.Add("_is_down = 0");
    const bool locked = IsLocked(*brand) && !missing.Read<data::TProduct>({}, 1).empty();
    View()->SetState(true, locked);
    if (!locked) View()->Ask();
}

void EnterpriseProductMediator::DownloadMissing(const QString& id) {
    _model->GetEnterpriseProductList(id, {.down = 0})
        .Then(&net::ProductDownloader::Instance(), [](const QStringList& ids) {
            net::FetchStones(&net::ProductDownloader::Instance(), ids, net::Catalogue::OfBrand);
        });
}

}  // namespace catalogue
