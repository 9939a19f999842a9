#include "catalogue/brands/DownloadStoneView.h"

#include "engine/ui/Child.h"
#include "models/PageVisit.h"
#include "models/SceneSignals.h"
#include "models/UserModel.h"
#include "net/Arrivals.h"
#include "net/StonePackages.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using models::IStonePageModel;
using ui::ViewManager;

namespace catalogue {

namespace {

// Connects the button that handles the selected stones; it is off while none is selected.
void Wire(UIButton* start, StoneCells* stones, std::function<void(const QStringList&)> begin) {
    const auto refresh = [start, stones] { start->SetInteractable(!stones->Selected().isEmpty()); };
    QObject::connect(stones, &StoneCells::selected, start, refresh);
    refresh();
    start->SetOnClick([stones, begin = std::move(begin)] {
        if (Inject<models::IUserModel>()->CheckPower(models::EPowerType::Register, models::ELoginMessage::Normal))
            begin(stones->Selected());
    });
}

// Connects the button for downloads. It shows a ring only while all selected stones are being fetched: so the user can
// select more stones meanwhile, and ask for them, too. Downloads go on when the page is closed.
void WireDownload(UIButton* start, StoneCells* stones) {
    const auto asked = std::make_shared<QSet<QString>>(net::Awaited(net::DownloadType::Product));
    const auto refresh = [=] {
        const QStringList& ids = stones->Selected();
        const auto comes = [&](const QString& id) { return asked->contains(id); };
        start->SetBusy(!ids.isEmpty() && std::all_of(ids.begin(), ids.end(), comes));
    };
    QObject::connect(stones, &StoneCells::selected, start, refresh);
    Wire(start, stones, [=](const QStringList& ids) {
        *asked += QSet<QString>(ids.begin(), ids.end());
        refresh();
        net::FetchStones(&net::ProductDownloader::Instance(), ids, net::Catalogue::General);
    });
    net::Follow(start, net::DownloadType::Product, [=](const QStringList& ids, net::Arrival now) {
        const qsizetype before = asked->size();
        const QSet<QString> told(ids.begin(), ids.end());
        if (now == net::Arrival::Waiting)
            *asked += told;
        else
            *asked -= told;
        if (asked->size() != before) refresh();
    });
}

}  // namespace

void DownloadStoneView::OnCreate() {
    auto list = Child<ui::CellList>(this, u"ProductScrollView");
    _stones = new StoneCells(list, EStonePage::None, StoneCells::ToSelect);
    _options = new StoneOptions(Child(list, u"FilterPanel"), Child<UIInput>(this, u"InputField"));
    _start = Child<UIButton>(this, u"Foot/DownAllBtn");
    if (!Deletes()) WireDownload(_start, _stones);
    Child<UIButton>(this, u"Foot/SelectAllBtn")->SetOnClick([this] {
        _stones->WithAll([this](const QStringList& ids) { _stones->Select(ids); });
    });
    Child<UIButton>(this, u"EmptyPanel/SceneBtn")->SetOnClick([] {
        Inject<models::ScenePageSelectSignal2UI>()->Dispatch(0);
        ViewManager::Instance().CloseHighPriority(ui::DownloadPageUI());
    });
}

void DownloadStoneView::RefreshStoneList(const IStonePageModel::Ids& found) {
    _stones->Select({});
    _stones->Show(found);
}

void DownloadStoneView::ShowDone(bool done) {
    _done = done;
    Q_EMIT doneChanged();
}

void DownloadStoneMediator::OnRegister() {
    const int down = View()->Deletes();
    StoneOptions* options = View()->Options();
    options->Init(u"Order", _model->GetStoneOrderList());
    options->Init(u"Type", _model->GetStoneTypeList());
    options->Init(u"Color", _model->GetStoneColorList());
    connect(options, &StoneOptions::chosen, this, [this, down](models::StoneQuery query) {
        query.down = down;
        Ask([this, query] { return _model->GetFilterStoneAllList(query); });
    });
    connect(options, &StoneOptions::searched, this, [this, down](const QString& word) {
        Ask([this, word, down] { return _model->GetFilterStoneAllList(word, down); });
    });
    Ask([this, down] { return _model->GetStoneAllList({.down = down}); });

    if (View()->Deletes())
        return Wire(View()->Start(), View()->Stones(), [this](const QStringList& ids) { AskToDelete(ids); });
    models::SeeAll(this, records::ENewPage::StoneBatchDown);
    connect(View()->Stones(), &StoneCells::shown, this, [this] { CheckDone(); });
    net::FollowArrived(this, net::DownloadType::Product,
                       [list = View()->Stones()](const QString& id) { list->Remove(id); });
}

void DownloadStoneMediator::Ask(std::function<IStonePageModel::Ids()> query) {
    _query = std::move(query);
    View()->RefreshStoneList(_query());
}

// The list may be empty only because of the chosen options, so this checks whether any stone is left to download.
void DownloadStoneMediator::CheckDone() {
    if (!View()->Stones()->Ids().isEmpty()) return View()->ShowDone(false);
    _model->GetStoneAllList({.down = 0, .limit = 1}).Then(this, [this](const QStringList& left) {
        View()->ShowDone(left.isEmpty());
    });
}

void DownloadStoneMediator::AskToDelete(const QStringList& ids) {
    if (ids.size() < View()->Stones()->Ids().size()) return Delete(ids);
    // With a slow connection, it would take hours to download all of them again.
    ui::TipsBox::CreatTipbox(
        QStringLiteral("这 %1 款石材删除后可以再次下载使用").arg(ids.size()), QStringLiteral("删除本地石材"),
        [self = QPointer(this), ids] {
            if (self) self->Delete(ids);
        },
        [] {});
}

void DownloadStoneMediator::Delete(const QStringList& ids) {
    View()->Start()->SetBusy(true);
    net::DeleteStones(ids).Then(this, [this](const QStringList&) {
        const IStonePageModel::Ids left = _query();
        View()->Stones()->Show(left, false);  // the user may have ticked others meanwhile
        left.Then(this, [this](const QStringList&) { View()->Start()->SetBusy(false); });
    });
}

void StoneBatchDownView::OnCreate() {
    _stones = new StoneCells(Child<ui::CellList>(this, u"ProductScrollView"), EStonePage::None, StoneCells::ToSelect);
    WireDownload(Child<UIButton>(this, u"TopMenu/DownBatchBtn"), _stones);
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] { ViewManager::Instance().Close(this); });
}

void StoneBatchDownMediator::OnRegister() {
    View()->Stones()->Show(Inject<IStonePageModel>()->GetStoneProductList(View()->Given<QStringList>(), 0));
    net::FollowArrived(this, net::DownloadType::Product,
                       [list = View()->Stones()](const QString& id) { list->Remove(id); });
}

}  // namespace catalogue
