#include "catalogue/brands/DownloadEnterpriseView.h"

#include "engine/ui/Child.h"
#include "models/PageVisit.h"
#include "models/StoneSignals.h"
#include "models/UserModel.h"
#include "net/Arrivals.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Util.h"

using namespace engine;
using data::TEnterprise;
using records::ENewPage;
using util::Util;

namespace catalogue {

void ItemDownloadEnterprise::SetData(const Brand& brand, bool deletes) {
    _data = brand.row;
    _deletes = deletes;
    SetText(this, u"Name/Text", _data.name);
    SetText(this, u"Area", _data.area);
    SetText(this, u"Address", _data.address);
    Child(this, u"Name/New")->setVisible(!deletes && !_data._is_see);
    Child(this, u"Good")->setVisible(_data.is_quality == 1);
    QStringList names;
    for (const data::TProduct& stone : brand.stones) names << stone.name;
    names.removeAll(QString());
    setProperty("names", names);
    setProperty("lock", _data.is_encrypted);
    setProperty("down", _data._down);
    setProperty("deletes", deletes);
    // The card offers the photo of a room. Not while a tool is open below, as its work would be lost, and not above the
    // photo's own page.
    const auto& views = ui::ViewManager::Instance();
    setProperty("opens", !deletes && !views.Contains(ui::ShortCutToolViewUI()) &&
                             !views.Contains(ui::DownloadEnterpriseProductUI()));
    Child<ui::UIRawImage>(this, u"Image")
        ->LoadAndSave(_data.logo, util::PathIn(Util::EnterprisePath(), _data.id, Util::Cache));
}

bool ItemDownloadEnterprise::IsLocked(const Event<TEnterprise>& wanted) {
    if (_data.is_encrypted != 1) return false;
    Events::Broadcast(models::EnterpriseUnlockResquest, TEnterprise(_data), wanted);
    return true;
}

void ItemDownloadEnterprise::Open() {
    if (!IsLocked(models::EnterpriseOpenProductDownload))
        Events::Broadcast(models::EnterpriseOpenProductDownload, TEnterprise(_data));
}

void ItemDownloadEnterprise::Start() {
    if (!Inject<models::IUserModel>()->CheckPower(models::EPowerType::Register, models::ELoginMessage::Normal)) return;
    if (_deletes) {
        setProperty("deletes", false);  // only one tap counts; the list will fill the card again
        setProperty("down", 1);
        return Events::Broadcast(models::EnterpriseDeleteAllRequest, TEnterprise(_data));
    }
    if (IsLocked(models::EnterpriseDownloadAllRequest)) return;
    setProperty("down", 3);  // until the list fills the card again
    Events::Broadcast(models::EnterpriseDownloadAllRequest, TEnterprise(_data));
}

void DownloadEnterpriseView::OnCreate() {
    _listView = Child<ui::CellList>(this, u"CompanyScrollView");
    _listView->SetFill<ItemDownloadEnterprise>(
        [this](int i, ItemDownloadEnterprise* cell) { cell->SetData(_dataList[i], Deletes()); });
}

void DownloadEnterpriseView::InitEnterprisetList(std::vector<Brand> brands, bool reset) {
    _dataList = std::move(brands);
    _listView->Show(int(_dataList.size()), reset);
}

void DownloadEnterpriseMediator::OnRegister() {
    models::SeeAll(this, ENewPage::EnterpriseBatchDown);
    _loading = Load();
    const auto refresh = [this] {
        _isStale = true;
        if (!_loading.Running()) _loading = Load();
    };
    Inject<models::EnterpriseDeleteFinishSignal2UI>()->AddListener(this, [refresh](const TEnterprise&) { refresh(); });
    Events::Add(models::EnterpriseUnlockResponse, this, [refresh](QString) { refresh(); });
    net::Follow(this, net::DownloadType::Product, [refresh](const QStringList&, net::Arrival) { refresh(); });
}

// Reads the brands again while stones arrive. As many may arrive in a second, it waits a little after each time.
Task DownloadEnterpriseMediator::Load() {
    for (bool isFirst = true; std::exchange(_isStale, false) || isFirst; isFirst = false) {
        std::vector<Brand> brands = co_await ReadBrands(ENewPage::EnterpriseBatchDown, View()->Deletes());
        const QSet<QString> awaited = net::Awaited(net::DownloadType::Product);
        for (Brand& brand : brands) {
            const auto isAwaited = [&awaited](const QString& id) { return awaited.contains(id); };
            if (std::any_of(brand.missing.begin(), brand.missing.end(), isAwaited)) brand.row._down = 3;
        }
        View()->InitEnterprisetList(std::move(brands), !std::exchange(_isShown, true));
        co_await Seconds{0.3};
    }
}

}  // namespace catalogue
