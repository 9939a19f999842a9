#include "cloud/MineCloudStoneView.h"

#include "cloud/CloudMenu.h"
#include "cloud/ItemCloudStone.h"
#include "engine/ui/Widgets.h"
#include "models/AccountSignals.h"
#include "models/DiySignals.h"
#include "models/OwnStoneSignals.h"
#include "models/PageVisit.h"
#include "models/Reports.h"
#include "models/WayBack.h"
#include "net/Arrivals.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Util.h"

using namespace engine;
using data::TDict;
using models::ELoginMessage, models::EPowerType;
using ui::TipsBox, ui::TipsBoxType;

namespace cloud {

namespace {

class OwnCells : public ui::IdCells {
 public:
    explicit OwnCells(ui::CellList* list) : IdCells(list) {
        list->SetFill<ItemCloudStone>([this](int i, ItemCloudStone* cell) {
            const auto product = Inject<models::IUserModel>()->GetCustomizeProduct(Ids()[i]);
            const auto tick = [this](bool on, const QString& id) { Tick(on, id); };
            cell->SetData(product.value_or(TCustomizeProduct()), tick, Selected().contains(Ids()[i]));
        });
    }
};

}  // namespace

void MineCloudStoneView::OnCreate() {
    _list = Child<ui::CellList>(this, u"ProductScrollView");
    _cells = new OwnCells(_list);
    auto all = Child<UIToggle>(_list, u"FilterPanel/AllClearBtn");
    all->SetOnCheck([this](bool on) { _cells->Select(on ? _cells->Ids() : QStringList()); });
    const auto refresh = [this, all] {
        all->SetCheck(!_cells->Ids().isEmpty() && _cells->Selected().size() == _cells->Ids().size(), true);
    };
    connect(_cells, &ui::IdCells::shown, this, refresh);
    connect(_cells, &ui::IdCells::selected, this, refresh);
}

UIButton* MineCloudStoneView::Tool(QStringView name) {
    return Child<UIButton>(_list, QStringLiteral("FilterPanel/%1").arg(name));
}

void MineCloudStoneMediator::OnRegister() {
    _curCate = kAll;
    WireActions();
    WireTools();
    Inject<models::CustomizeStoneDeleteSelecetSignal2UI>()->AddListener(
        this, [this](const TCustomizeProduct& product) { DeleteOne(product); });
    Inject<CustomizeStoneDeleteSignal2UI>()->AddListener(this, [this] { Refresh(false); });
    Inject<CustomizeStoneAddSignal2UI>()->AddListener(this, [this] { Refresh(true); });
    Inject<models::AccountRowsSignal2UI>()->AddListener(this, [this] { Refresh(false); });
    Inject<models::ResUploadResultSignal2UI>()->AddListener(this, [this](auto, const QString&, const auto& reply) {
        if (reply->status == 1) Refresh(false);
    });
    net::Follow(this, net::DownloadType::CustomStone, [this](const QStringList&, net::Arrival now) {
        if (now == net::Arrival::Here) Refresh(false);
    });
    Refresh(true);
    if (auto banner = OptionalChild<ui::UIRawImage>(View(), u"ProductScrollView/FilterPanel/Banner"))
        banner->LoadAndSave(_user->GetCommonFileUrl(QStringLiteral("CloudspaceBanner")),
                            util::PathIn(util::Util::ServerImagePath(), QStringLiteral("CloudspaceBanner")));
    models::TrackTab(this, "我的石材按钮", "我的产品页面", "mystone");
    models::LeadBack();
}

void MineCloudStoneMediator::Refresh(bool reset) {
    _allList = _user->GetCustomizeProductLocalAllList();
    const std::vector<TDict> menu = SetMenu(_allList);
    QStringList categories;
    for (const TDict& entry : menu) categories << entry.id;
    if (!categories.contains(_curCate)) _curCate = kAll;
    // The menu stays unfolded while products are added or removed.
    ui::MenuBar* bar = View()->Menu();
    const bool isKnown = std::exchange(_categories, categories) == categories, isUnfolded = bar->IsExpanded();
    if (isKnown && bar->Selected() == categories.indexOf(_curCate)) return Show(reset);
    bar->InitMenu<TDict>(
        menu,
        [this](const TDict& entry) {
            _curCate = entry.id;
            View()->Cells()->Select({});
            Show(true);
        },
        {}, _curCate);
    if (isUnfolded) bar->SetExpanded(true);
    Show(reset);
}

void MineCloudStoneMediator::Show(bool reset) {
    QStringList shown;
    for (const TCustomizeProduct& product : _allList)
        if (_curCate == kAll || product.category == _curCate) shown << product.id;
    View()->Cells()->Show(shown, reset);
}

void MineCloudStoneMediator::WireActions() {
    _transfers.Serve(View()->Tool(u"AddCapacityBtn"), View()->Tool(u"BackupsBtn"), View()->Tool(u"SynchroBtn"),
                     [](ECloudItem item) {
                         if (item == ECloudItem::Backups)
                             models::CountTap("备份按钮", "backup_Bt");
                         else
                             models::CountTap("恢复按钮", "synchro_Bt");
                     });
    const auto wire = [this](UIButton* button, ELoginMessage message, std::function<void()> action) {
        button->SetOnClick([this, message, action = std::move(action)] {
            if (_user->CheckPower(EPowerType::Register, message)) action();
        });
    };
    wire(Child<UIButton>(View(), u"AddStoneBtn"), ELoginMessage::Stone,
         [] { Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(models::FromOwnCentre); });
    wire(View()->Tool(u"MultipleBtn"), ELoginMessage::Normal, [this] { DeleteSelected(); });
    wire(View()->Tool(u"AddCapacityBtn"), ELoginMessage::Normal, [] {
        models::CountTap("扩容按钮", "capacity_Bt");
        Transfers::ShowCapacity();
    });
}

void MineCloudStoneMediator::WireTools() {
    const auto wire = [this](QStringView name, const std::vector<ui::BaseUI>& pages, std::function<void()> action) {
        View()->Tool(name)->SetOnClick([this, pages, action = std::move(action)] {
            if (!_user->CheckPower(EPowerType::Register, ELoginMessage::Scene)) return;
            action();
            for (const ui::BaseUI& page : pages) ui::ViewManager::Instance().Open(page);
        });
    };
    wire(u"Btn_Mirror", {}, [] {
        models::CountTap("镜像拍按钮", "mirror_Bt");
        Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(models::MirrorPhoto);
    });
    wire(u"Btn_Pieces", {ui::ShortCutToolViewUI(), ui::MultiPieceViewUI()}, [] {});
    wire(u"Btn_AR", {ui::SceneARUI()}, [] { models::CountTap("AR拍按钮", "ar_Bt"); });
    wire(u"Btn_Process", {ui::ShortCutToolViewUI(), ui::PaveListViewUI()}, [] {});
    wire(u"PaiBanBtn", {}, [] {
        models::CountTap("排版按钮", "paiBna_Bt");
        Inject<models::DiyOpenSignal2Cmd>()->Dispatch(models::kHouseDesigner);
    });
}

void MineCloudStoneMediator::DeleteSelected() {
    const QStringList& ids = View()->Cells()->Selected();
    const QSet<QString> ticked(ids.begin(), ids.end());
    Products selected;
    for (const TCustomizeProduct& product : _allList)
        if (ticked.contains(product.id)) selected.push_back(product);
    if (selected.empty()) {
        TipsBox::CreatTipbox(QStringLiteral("请选择至少一款产品"), QStringLiteral("删除"));
        return;
    }
    TipsBox::CreatMessage(TipsBoxType::USER_ClLOUD_DELETE2, {}, {}, {}, {}, [selected] {
        Inject<CustomizeMultipleStoneDeleteSognal12Cmd>()->Dispatch(selected, SeveralEverywhere);
        models::CountTap("多选删除按钮", "multiple_Bt");
    });
}

void MineCloudStoneMediator::DeleteOne(const TCustomizeProduct& product) {
    TipsBox::CreatMessage(TipsBoxType::USER_ClLOUD_DELETE2, {}, {}, {}, {},
                          [product] { Inject<CustomizeStoneDeleteSignal2Cmd>()->Dispatch(product, Everywhere); });
}

}  // namespace cloud
