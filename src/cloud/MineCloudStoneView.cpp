#include "cloud/MineCloudStoneView.h"

#include "cloud/CloudMenu.h"
#include "cloud/ItemCloudStone.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/DiySignals.h"
#include "models/PageState.h"
#include "models/Signals.h"
#include "models/WayBack.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using namespace engine;
using data::TDict;
using models::ELoginMessage, models::EPowerType, models::PageState;
using ui::TipsBox, ui::TipsBoxType;

namespace cloud {

namespace {

int Now() { return int(util::TimeUtil::GetTimeStamp(true)); }
void Count(const char* name, const char* key) { Events::Broadcast(models::NumberOfBuriedPoints, name, key, ""); }

}  // namespace

void MineCloudStoneView::OnCreate() {
    _list = Child<ui::CellList>(this, u"ProductScrollView");
    _all = Child<UIToggle>(_list, u"FilterPanel/AllClearBtn");
    _list->SetFill<ItemCloudStone>([this](int i, ItemCloudStone* cell) {
        const auto select = [this](bool on, const QString& id) { Tick(on, id); };
        cell->SetData(_products[i], select, _selected.contains(_products[i].id));
    });
    _all->SetOnCheck([this](bool on) { TickAll(on); });
}

UIButton* MineCloudStoneView::Tool(QStringView name) {
    return Child<UIButton>(_list, QStringLiteral("FilterPanel/%1").arg(name));
}

void MineCloudStoneView::ShowProducts(Products products, bool reset) {
    _products = std::move(products);
    QSet<QString> left;
    for (const TCustomizeProduct& product : _products)
        if (_selected.contains(product.id)) left << product.id;
    _selected = left;
    RefreshAll();
    _list->Show(int(_products.size()), reset);
}

Products MineCloudStoneView::Selected() const {
    Products selected;
    for (const TCustomizeProduct& product : _products)
        if (_selected.contains(product.id)) selected.push_back(product);
    return selected;
}

void MineCloudStoneView::ClearSelection() {
    _selected.clear();
    RefreshAll();
}

void MineCloudStoneView::Tick(bool on, const QString& id) {
    if (on) _selected << id;
    else _selected.remove(id);
    RefreshAll();
}

void MineCloudStoneView::TickAll(bool on) {
    _selected.clear();
    if (on)
        for (const TCustomizeProduct& product : _products) _selected << product.id;
    RefreshAll();
    _list->Refresh();
}

void MineCloudStoneView::RefreshAll() {
    _all->SetCheck(!_products.empty() && _selected.size() == qsizetype(_products.size()), true);
}

void MineCloudStoneMediator::OnRegister() {
    _openTime = Now();
    _curCate = kAll;
    WireActions();
    WireTools();
    Inject<models::CustomizeStoneDeleteSelecetSignal2UI>()->AddListener(
        this, [this](const TCustomizeProduct& product) { DeleteOne(product); });
    Inject<CustomizeStoneDeleteSignal2UI>()->AddListener(this, [this] { Refresh(false); });
    Inject<CustomizeStoneAddSignal2UI>()->AddListener(this, [this] { Refresh(true); });
    Inject<models::ResUploadResultSignal2UI>()->AddListener(this, [this](auto, const QString&, const auto& reply) {
        if (reply->status == 1) Refresh(false);
    });
    Inject<models::CustomizeStoneDownloadSignal2UI>()->AddListener(this, [this](int result) {
        if (result == 2) Refresh(false);
    });
    Refresh(true);
    if (auto banner = OptionalChild<ui::UIRawImage>(View(), u"ProductScrollView/FilterPanel/Banner"))
        banner->LoadAndSave(_user->GetCommonFileUrl(QStringLiteral("CloudspaceBanner")), util::Util::ServerImagePath());

    PageState::actName = QStringLiteral("我的石材按钮");
    Inject<models::BuriedPointSignal2Cmd>()->Dispatch(true, QStringLiteral("mystone_botton"), _openTime);
    models::LeadBack();
}

void MineCloudStoneMediator::OnRemove() {
    PageState::actName = QStringLiteral("我的产品页面");
    PageState::actValue = QString::number(Now() - _openTime);
    Inject<models::BuriedPointSignal2Cmd>()->Dispatch(false, QStringLiteral("mystone_main"), Now());
}

void MineCloudStoneMediator::Refresh(bool reset) {
    _allList = _user->GetCustomizeProductLocalAllList();
    const std::vector<TDict> menu = SetMenu(_allList);
    QStringList categories;
    for (const TDict& entry : menu) categories << entry.id;
    if (!categories.contains(_curCate)) _curCate = kAll;
    // It stays unfolded while one stone after another comes or goes.
    ui::MenuBar* bar = View()->Menu();
    const bool isKnown = std::exchange(_categories, categories) == categories, isUnfolded = bar->IsExpanded();
    if (isKnown && bar->Selected() == categories.indexOf(_curCate)) return Show(reset);
    bar->InitMenu<TDict>(
        menu,
        [this](const TDict& entry) {
            _curCate = entry.id;
            View()->ClearSelection();
            Show(true);
        },
        {}, _curCate);
    if (isUnfolded) bar->SetExpanded(true);
    Show(reset);
}

void MineCloudStoneMediator::Show(bool reset) {
    Products shown;
    for (const TCustomizeProduct& product : _allList)
        if (_curCate == kAll || product.category == _curCate) shown.push_back(product);
    View()->ShowProducts(std::move(shown), reset);
}

void MineCloudStoneMediator::WireActions() {
    _transfers.Serve(View()->Tool(u"AddCapacityBtn"), View()->Tool(u"BackupsBtn"), View()->Tool(u"SynchroBtn"), [](ECloudItem item) {
        if (item == ECloudItem::Backups) Count("备份按钮", "backup_Bt");
        else Count("恢复按钮", "synchro_Bt");
    });
    const auto wire = [this](UIButton* button, ELoginMessage message, std::function<void()> action) {
        button->SetOnClick([this, message, action = std::move(action)] {
            if (_user->CheckPower(EPowerType::Register, message)) action();
        });
    };
    wire(Child<UIButton>(View(), u"AddStoneBtn"), ELoginMessage::Stone,
         [] { Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(0); });
    wire(View()->Tool(u"MultipleBtn"), ELoginMessage::Normal, [this] { DeleteSelected(); });
    wire(View()->Tool(u"AddCapacityBtn"), ELoginMessage::Normal, [] {
        Count("扩容按钮", "capacity_Bt");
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
        Count("镜像拍按钮", "mirror_Bt");
        Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(2);
    });
    wire(u"Btn_Pieces", {ui::ShortCutToolViewUI(), ui::MultiPieceViewUI()}, [this] { _user->CustomePictureSource = 1; });
    wire(u"Btn_AR", {ui::SceneARUI()}, [] { Count("AR拍按钮", "ar_Bt"); });
    wire(u"Btn_Process", {ui::ShortCutToolViewUI(), ui::PaveListViewUI()}, [] {});
    wire(u"PaiBanBtn", {}, [] {
        Count("排版按钮", "paiBna_Bt");
        Inject<models::DiyOpenSignal2Cmd>()->Dispatch(QStringLiteral("1"));
    });
}

void MineCloudStoneMediator::DeleteSelected() {
    const Products selected = View()->Selected();
    if (selected.empty()) {
        TipsBox::CreatTipbox(QStringLiteral("请选择至少一款产品"), QStringLiteral("删除"));
        return;
    }
    TipsBox::CreatMessage(TipsBoxType::USER_ClLOUD_DELETE2, {}, {}, {}, {}, [selected] {
        Inject<CustomizeMultipleStoneDeleteSognal12Cmd>()->Dispatch(selected, 4);
        Count("多选删除按钮", "multiple_Bt");
    });
}

void MineCloudStoneMediator::DeleteOne(const TCustomizeProduct& product) {
    TipsBox::CreatMessage(TipsBoxType::USER_ClLOUD_DELETE2, {}, {}, {}, {}, [product] {
        Inject<CustomizeStoneDeleteSignal2Cmd>()->Dispatch(product, 3);
    });
}

}  // namespace cloud
