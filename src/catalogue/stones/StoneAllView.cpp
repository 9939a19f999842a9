#include "catalogue/stones/StoneAllView.h"

#include "data/Category.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/AccountSignals.h"
#include "models/PageVisit.h"
#include "models/WayBack.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/EventTracker.h"

using namespace engine;
using data::TDict;
using models::ELoginMessage, models::EPowerType;
using ui::ViewManager;
using util::AnalyticsMgr;

namespace catalogue {

namespace {

constexpr int kGuestStones = 100;
constexpr util::EventTracker Track{"全部品种主页"};

}  // namespace

ui::MenuBar* StoneAllView::Menu(QStringView name) {
    return Child<ui::MenuBar>(this, QStringLiteral("ProductScrollView/FilterPanel/%1").arg(name));
}

void StoneAllView::OnCreate() {
    auto list = Child<ui::CellList>(this, u"ProductScrollView");
    _stones = new StoneCells(list, EStonePage::StoneAll);
    Child<UIButton>(list, u"GotoTopBtn")->SetOnClick([] { Track("在全部品种主页使用回顶"); });
    Child<UIToggle>(list, u"FilterPanel/Collect")->SetOnCheck([this](bool) { stoneListRequestSignal.Dispatch(); });

    Child<UIButton>(this, u"BackBtn")->SetOnClick([] {
        Track("通过返回离开全部品种主页");
        ViewManager::Instance().Open(ui::StonePageUI());
    });
    Child<UIButton>(this, u"CollectBtn")->SetOnClick([] {
        ViewManager::Instance().OpenHideLast(ui::StoneCollectAllUI());
    });
    Child<UIButton>(this, u"DownBathBtn")->SetOnClick([this] {
        _stones->WithAll([](const QStringList& ids) { ViewManager::Instance().Open(ui::StoneBatchDownUI(ids)); });
    });
}

void StoneAllView::InitMenu(QStringView name, const std::vector<TDict>& entries, const QString& chosen) {
    const auto choose = [this, filters = name != u"Order"](const TDict&) {
        if (filters) Track("全部品种筛选");
        stoneListRequestSignal.Dispatch();
    };
    Menu(name)->InitMenu<TDict>(entries, choose, {}, chosen);
}

models::StoneQuery StoneAllView::Chosen() {
    const auto entry = [this](QStringView name) { return Menu(name)->GetSelect<TDict>().value_or(TDict()); };
    return {.order = entry(u"Order"),
            .type = entry(u"Type"),
            .color = entry(u"Color"),
            .collect = Child<UIToggle>(this, u"ProductScrollView/FilterPanel/Collect")->IsOn()};
}

void StoneAllMediator::OnRegister() {
    models::TrackTab(this, "品种按钮", "品种页面", "stone");
    models::SeeAll(this, records::ENewPage::StoneAll);
    AnalyticsMgr::TrackPage(this, QStringLiteral("全部石材品种主页"));

    View()->InitMenu(u"Order", _model->GetStoneOrderList());
    View()->InitMenu(u"Color", _model->GetStoneColorList());
    const QString type = View()->Given<QString>();
    OfferTypes({type}, type);  // the other types follow below
    _chosen = !type.isEmpty();
    Fill();
    data::UsedCategories().Then(this,
                                [this](const QSet<QString>& used) { OfferTypes(used, View()->Chosen().type.id); });
    View()->stoneListRequestSignal.AddListener(this, [this] {
        _chosen = true;
        Fill();
    });
    // When a user signs in, his favourites come later than the page.
    Inject<models::AccountRowsSignal2UI>()->AddListener(this, [this] { Fill(false); });
    connect(View()->Stones(), &StoneCells::ended, this,
            [this] { _user->CheckPower(EPowerType::Register, ELoginMessage::Stone); });
    if (IsGuest())
        connect(View(), &QObject::destroyed,
                ui::Tips::Create(ui::TipsType::MESSAGE_WARING,
                                 QStringLiteral("未登录只能查看100个石材品种，请登录解锁更多石材品种~")),
                &QObject::deleteLater);
    models::LeadBack();
}

void StoneAllMediator::OfferTypes(QSet<QString> used, const QString& chosen) {
    if (!used.isEmpty()) used << QStringLiteral("0");
    std::vector<TDict> types = _model->GetStoneTypeList();
    std::erase_if(types, [&](const TDict& type) { return !used.contains(type.id); });
    View()->InitMenu(u"Type", types, chosen);
}

void StoneAllMediator::Fill(bool reset) {
    models::StoneQuery query = View()->Chosen();
    query.enter = 0;
    if (IsGuest()) query.limit = kGuestStones;
    if (_chosen) return View()->Stones()->Show(_model->GetFilterStoneAllList(query), reset);
    // At first the page shows the newest stones. For signed-in users granite is left out, as they find it under its own
    // type.
    query.landscape = 0;
    if (!IsGuest()) query.granite = 0;
    View()->Stones()->Show(_model->GetStoneAllList(query), reset);
}

}  // namespace catalogue
