#include "catalogue/brands/DownloadEnterpriseView.h"

#include "engine/core/Events.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "net/Downloaders.h"
#include "ui/UIRawImage.h"
#include "ui/Views.h"
#include "util/Util.h"

using namespace engine;
using data::TEnterprise;
using net::DownloadType, net::ProductDownloader;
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
    setProperty("opens", !deletes);
    Child<ui::UIRawImage>(this, u"Image")
        ->LoadAndSave(_data.logo, util::PathIn(Util::EnterprisePath(), _data.id, Util::Cache));
}

bool ItemDownloadEnterprise::IsLocked() {
    if (_data.is_encrypted != 1) return false;
    Events::Broadcast("Enterprise unlock resquest", TEnterprise(_data));
    return true;
}

void ItemDownloadEnterprise::Open() {
    if (!IsLocked()) Events::Broadcast("Enterprise open product download", TEnterprise(_data));
}

void ItemDownloadEnterprise::Start() {
    if (!Inject<models::IUserModel>()->CheckPower(models::EPowerType::Register, models::ELoginMessage::Normal)) return;
    if (_deletes) {
        setProperty("deletes", false);  // once; the list fills the card anew
        setProperty("down", 1);
        return Events::Broadcast("Enterprise Delete all request", TEnterprise(_data));
    }
    if (!IsLocked()) Events::Broadcast("Enterprise Download all request", TEnterprise(_data));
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
    Load(true);
    if (View()->Deletes())
        return Inject<models::EnterpriseDeleteFinishSignal2UI>()->AddListener(this, [this](const TEnterprise&) { Load(); });

    Events::Add("Enterprise unlock response", this, [this](QString) { Load(); });
    Events::Add("Enterprise Download all request", this, [this](TEnterprise brand) {
        _running << brand.id;
        Show();
    });
    Events::Add("Enterprise Download all response", this, [this](QString id, bool) {
        _running.remove(id);
        Load();
    });
    // All transfers were cancelled.
    Events::Add("Resource Downloder Status", this, [this](DownloadType type, QString) {
        if (type != DownloadType::EnterpriseProduct || _running.isEmpty() || ProductDownloader::Instance().TotalCount() > 0) return;
        _running.clear();
        Load();
    });
}

void DownloadEnterpriseMediator::Load(bool reset) {
    ReadBrands(ENewPage::EnterpriseBatchDown, View()->Deletes()).Then(this, [this, reset](const std::vector<Brand>& brands) {
        _brands = brands;
        const auto& queue = ProductDownloader::Instance();
        for (const Brand& brand : brands) {
            const auto queued = [&](const QString& id) { return queue.HasDownloadState(DownloadType::EnterpriseProduct, id); };
            if (reset && std::any_of(brand.missing.begin(), brand.missing.end(), queued)) _running << brand.row.id;
        }
        Show(reset);
    });
}

void DownloadEnterpriseMediator::Show(bool reset) {
    std::vector<Brand> brands = _brands;
    for (Brand& brand : brands)
        if (_running.contains(brand.row.id)) brand.row._down = 3;
    View()->InitEnterprisetList(std::move(brands), reset);
}

void DownloadEnterpriseMediator::OnRemove() {
    Inject<models::SceneSeeSignal2Cmd>()->Dispatch(ENewPage::EnterpriseBatchDown);
}

}  // namespace catalogue
