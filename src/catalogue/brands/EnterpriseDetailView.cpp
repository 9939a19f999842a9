/*
 * Shows a brand's page and keeps its list of stones in step with the options and the search field.
 * A command opens the page with the brand as its argument, and the mediator reads that brand back,
 * fills in the texts and photos, sets up the options and shows the first list. From then on, each
 * signal from StoneOptions makes the mediator ask the model again and hand the ids it finds to the
 * view. `_enter` is shared by the photo code and the info button, so InitEnterprise has to run
 * before InitPhotos.
 */
#include "catalogue/brands/EnterpriseDetailView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "models/StoneSignals.h"
#include "ui/PageView.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/Util.h"

using namespace engine;
using ui::ViewManager;
using util::AnalyticsMgr, util::PathIn, util::Util;

namespace catalogue {

namespace {

const QString kPage = QStringLiteral("品牌企业展示页"), kEvent = QStringLiteral("企业选材中心主页");

// The signal's argument travels with the page, where the mediator takes it out again with Given,
// so both must name the same type, data::TEnterprise.
class EnterpriseDetailCommand : public Command {
    void Execute() override { ViewManager::Instance().OpenHideLast(ui::EnterpriseDetailUI(Arg<data::TEnterprise>())); }
};

}  // namespace

void EnterpriseDetailView::OnCreate() {
    _list = Child<ui::CellList>(this, u"ProductScrollView");
    _stones = new StoneCells(_list, EStonePage::EnterpriseAll);
    // A brand has its own categories, and the options above the stones use their names.
    _stones->complete = [](data::TProduct& stone) {
        stone._type_color =
            Inject<models::IStonePageModel>()->GetEnterpriseType(QString::number(stone.diy_category_id));
    };
    // After another choice, the list begins directly below the options, and the part above them stays out of sight.
    connect(_stones, &StoneCells::shown, this, [this] {
        // Takes the smaller of the two values, so the list can move up but never down: with a
        // panel 600 high, a position of 900 becomes 600, while 200 stays 200.
        _list->SetPosition(std::min(_list->Position(), Child(_list, u"FilterPanel/DetailPanel")->height()));
    });
    _options = new StoneOptions(Child(_list, u"FilterPanel"), Child<UIInput>(this, u"TopMenu/InputField"));
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] {
        // The page closes only if ForgetWord returns false; otherwise this tap is used up by the
        // search and the page stays open.
        if (!_options->ForgetWord()) ViewManager::Instance().CloseShowLast(this);
    });
    Child<UIButton>(_list, u"FilterPanel/DetailPanel/Frame/InfoBtn")->SetOnClick([this] {
        // Reads `_enter` at the time of the tap, as InitEnterprise fills it only after OnCreate.
        ViewManager::Instance().Open(ui::EnterpriseAddressUI(_enter));
        AnalyticsMgr::TrackEventWithParameters(kEvent, "查看企业信息",
                                               {{"企业ID", _enter.id}, {"企业名称", _enter.name}});
    });
}

void EnterpriseDetailView::InitEnterprise(const data::TEnterprise& brand) {
    _enter = brand;
    QQuickItem* frame = Child(_list, u"FilterPanel/DetailPanel/Frame");
    SetText(frame, u"Name", brand.name);
    SetText(frame, u"Area", brand.area);
    SetText(frame, u"Describle", brand.introduce);
    Child<ui::UIRawImage>(frame, u"Logo")
        ->LoadAndSave(brand.assist_logo, PathIn(Util::EnterprisePath(), brand.id, Util::Cache));
}

void EnterpriseDetailView::InitPhotos(const std::vector<data::TEnterprisePhoto>& photos) {
    QStringList pictures;
    for (const data::TEnterprisePhoto& photo : photos) pictures << photo.pro_photo;
    // Guarantees at least one page, so `pictures[page]` below has an entry even for a brand
    // without photos.
    if (pictures.isEmpty()) pictures << _enter.case_pic;  // the same picture as in the list of brands
    const QString folder = PathIn(Util::EnterprisePath(), _enter.id, Util::Cache);
    // The filler holds its own copies of the list and the folder, because it can be called after
    // this method has returned.
    Child<ui::PageView>(_list, u"FilterPanel/DetailPanel/Ad")
        ->SetPages(int(pictures.size()), [pictures, folder](int page, QQuickItem* cell) {
            static_cast<ui::UIRawImage*>(cell)->LoadAndSave(pictures[page], folder);
        });
}

void EnterpriseDetailView::RefreshStoneList(const models::IStonePageModel::Ids& found) {
    _stones->Show(found, false);
}

void EnterpriseDetailMediator::OnRegister() {
    const auto brand = View()->Given<data::TEnterprise>();
    View()->InitEnterprise(brand);
    View()->InitPhotos(_model->GetEnterprisePhotoList(brand.id));
    StoneOptions* options = View()->Options();
    options->Init(u"Type", _model->GetEnterpriseTypeList(brand.id));
    options->Init(u"Color", _model->GetStoneColorList());
    // Nothing is chosen yet, so the first list is asked for without a query; later ones come from
    // the two handlers below.
    View()->RefreshStoneList(_model->GetEnterpriseProductList(brand.id));

    // Copies only the id, as `brand` is a local that is gone by the time an option is chosen.
    connect(options, &StoneOptions::chosen, this, [this, id = brand.id](const models::StoneQuery& query) {
        View()->RefreshStoneList(_model->GetEnterpriseProductList(id, query));
    });
    // A search passes on the word alone and a choice passes on the query alone, so each of them
    // replaces the whole list with its own result.
    connect(options, &StoneOptions::searched, this, [this, id = brand.id](const QString& word) {
        View()->RefreshStoneList(_model->GetFilterEnterpriseProductList(id, word));
    });
    AnalyticsMgr::TrackEventWithLabel(kEvent, "打开企业展示页面");
    AnalyticsMgr::TrackPage(this, kPage);
}

void BindShowcase(Context& context) {
    context.BindCommands<models::EnterpriseDetailSignal2Cmd, EnterpriseDetailCommand>();
    BindPage<EnterpriseDetailView, EnterpriseDetailMediator>(context, "EnterpriseDetailBase");
}

}  // namespace catalogue
