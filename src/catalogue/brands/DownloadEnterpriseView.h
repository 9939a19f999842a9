#pragma once
#include "catalogue/stones/Brands.h"
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/View.h"

namespace catalogue {

// The card of a brand, with a button that downloads all its stones or, in the delete centre, deletes them.
class ItemDownloadEnterprise : public ui::ItemBase {
    Q_OBJECT
 public:
    void SetData(const Brand& brand, bool deletes);

    // Called by the template.
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Start();

 private:
    // Asks for the password if the brand is locked; sends `wanted` after that.
    bool IsLocked(const engine::Event<data::TEnterprise>& wanted);
    data::TEnterprise _data;
    bool _deletes = false;
};

// The list of brands in the download centre or, with `deletes`, of those that have something on this device.
class DownloadEnterpriseView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    bool Deletes() const { return property("deletes").toBool(); }
    void InitEnterprisetList(std::vector<Brand> brands, bool reset);

 private:
    std::vector<Brand> _dataList;
    ui::CellList* _listView = nullptr;
};

class DownloadEnterpriseMediator : public engine::MediatorOf<DownloadEnterpriseView> {
    void OnRegister() override;

    engine::Task Load();

    engine::Task _loading;
    // _isShown: the list has been filled; _isStale: something has changed since it was read.
    bool _isShown = false, _isStale = false;
};

}  // namespace catalogue
