#include "home/feed/RecommendView.h"

#include "catalogue/brands/ItemDazIde.h"
#include "engine/ui/Child.h"
#include "home/feed/RecommendItem.h"
#include "home/feed/StartCommands.h"
#include "models/AppSignals.h"
#include "models/PageState.h"
#include "models/StoneSignals.h"
#include "models/WayBack.h"
#include "ui/BannerItem.h"
#include "ui/MenuBar.h"
#include "ui/PageView.h"
#include "ui/TipsBox.h"

using namespace engine;
using catalogue::DazIdeAllDataRequestData;
using data::TDict;
using models::PageState;

namespace home {

namespace {

const QString kAll = QStringLiteral("0");  // id of the first option in each row, which stands for all

ui::MenuBar* Bar(QQuickItem* view, const char* name) {
    return Child<ui::MenuBar>(view, QStringLiteral("ScrollView/FilterPanel/%1").arg(QLatin1String(name)));
}

}  // namespace

void RecommendView::OnCreate() {
    _list = Child<ui::CellList>(this, u"ScrollView");
    _list->SetFill<catalogue::ItemDazIde>([this](int i, catalogue::ItemDazIde* cell) { cell->SetData(_slabs[i]); });
}

void RecommendView::RefreshAddList(const std::vector<records::BanerData>& banners) {
    Child<ui::PageView>(this, u"ScrollView/FilterPanel/Banners")
        ->SetPages(int(banners.size()), [banners](int page, QQuickItem* cell) {
            static_cast<ui::BannerItem*>(cell)->Init(banners[page], {});
        });
}

void RecommendView::ShowRecommended(std::vector<data::TRecommend> groups) {
    std::erase_if(groups, [](data::TRecommend& group) { return !RecommendItem::KeepExisting(group); });
    _list->SetTail(int(groups.size()),
                   {.name = [groups](int i) { return RecommendItem::TemplateOf(groups[i]); },
                    .size = [groups](int i) { return RecommendItem::HeightOf(groups[i]); },
                    .fill = [groups](int i, QQuickItem* cell) { static_cast<RecommendItem*>(cell)->Init(groups[i]); }});
}

void RecommendView::InitMenus(const records::QuickFilter& options) {
    std::vector<TDict> colours{{kAll, QStringLiteral("色系")}}, techniques{{kAll, QStringLiteral("工艺")}},
        sizes{{kAll, QStringLiteral("规格")}};
    for (const auto& colour : options.colorList)
        colours.emplace_back(colour.id, colour.label, QString(), colour.colorNo);
    for (const auto& technique : options.techniqueList) techniques.emplace_back(technique.id, technique.label);
    for (const auto& size : options.specList) {
        sizes.emplace_back(QString::number(sizes.size()), PageState::ContainsDotZero(size.label), QString(), QString(),
                           size.width, size.height, size.thickness);
    }
    _menus = {{{"Color", colours}, {"Technology", techniques}, {"Specs", sizes}}};
    ResetMenus();
    _options = true;
    Q_EMIT changed();
}

void RecommendView::ResetMenus() {
    for (const Menu& menu : _menus) {
        Bar(this, menu.name)
            ->InitMenu<TDict>(
                menu.options, [this](const TDict&) { dazIdeListRequestSignal.Dispatch(); }, {}, menu.shown);
        Bar(this, menu.name)->setVisible(menu.options.size() > 1);  // the first option is only the name of the row
    }
}

DazIdeAllDataRequestData RecommendView::Chosen() const {
    const auto option = [this](const char* name) {
        const TDict chosen = Bar(const_cast<RecommendView*>(this), name)->GetSelect<TDict>().value_or(TDict());
        return chosen.id == kAll ? TDict() : chosen;
    };
    const TDict size = option("Specs");
    return {.color_id = option("Color").id,
            .surface_id = option("Technology").id,
            .width = size.width,
            .height = size.height,
            .thickness = size.thickness};
}

void RecommendView::ShowChosen(const Slabs& slabs) {
    for (Menu& menu : _menus) menu.shown = Bar(this, menu.name)->GetSelect<TDict>().value_or(TDict()).id;
    ShowSlabs(slabs);
}

void RecommendView::ShowSlabs(const Slabs& slabs) {
    _slabs = slabs;
    _filled = true;
    Q_EMIT changed();
    _list->Show(int(_slabs.size()));
}

void RecommendView::SetSearching(bool searching) {
    _searching = searching;
    Q_EMIT changed();
}

void RecommendMediator::OnRegister() {
    View()->RefreshAddList(_home->BannerList());
    View()->ShowRecommended(_home->RecommendList().list);
    Inject<RecommendAdSignal4SerDone>()->AddListener(this, [this] { View()->RefreshAddList(_home->BannerList()); });
    Inject<RecommendSignal4SerDone>()->AddListener(this,
                                                   [this] { View()->ShowRecommended(_home->RecommendList().list); });
    Inject<catalogue::DazIdeAllDataSignal2UI>()->AddListener(this, [this](const Slabs& slabs) {
        if (!_chosen || !View()->IsFilled()) View()->ShowSlabs(slabs);
    });
    Inject<catalogue::DazIdeQuickFilterListSignal2UI>()->AddListener(this, [this](const records::QuickFilter& options) {
        if (!_chosen) View()->InitMenus(options);  // the main menu asks for them, too, perhaps later
    });
    View()->dazIdeListRequestSignal.AddListener(this, [this] {
        _search.Stop();
        _search = Search();
    });
    connect(View(), &RecommendView::retry, this, [this] { Load(); });
    Events::Broadcast(models::ZozUdiSearchKey);

    Load();
    models::LeadBack();
}

// Shows at once what was fetched for an earlier page, and only asks for the rest.
void RecommendMediator::Load() {
    // If there are no banners, there was no network at the start.
    if (_home->BannerList().empty()) Inject<models::InitRecommendSignal2Cmd>()->Dispatch();
    if (PageState::quickFilter)
        View()->InitMenus(*PageState::quickFilter);
    else
        Inject<models::DazIdeQuickFilterListSignal2Cmd>()->Dispatch();
    if (PageState::dazIdeProducts.empty())
        Inject<models::DazIdeAllDataSiganal2Cmd>()->Dispatch();
    else
        View()->ShowSlabs(PageState::dazIdeProducts);
}

Task RecommendMediator::Search() {
    const bool online = ui::TipsBox::CheckNet();
    View()->SetSearching(online);
    if (!online) co_return View()->ResetMenus();
    const DazIdeAllDataRequestData wanted = View()->Chosen();
    _chosen = true;
    const catalogue::DazIdeAllDataResponse reply = co_await catalogue::FindSlabs(wanted);
    View()->SetSearching(false);
    if (reply.IsError()) {  // the former slabs stay, and the user can choose again
        View()->ResetMenus();
        ui::Tips::Create(ui::TipsType::MESSAGE_WARING, QStringLiteral("请检查网络后重试"));
        co_return;
    }
    if (reply.status == 0) ui::TipsBox::CreatTipbox(reply.message);
    View()->ShowChosen(reply.status == 0 ? Slabs() : reply.data);
}

}  // namespace home
