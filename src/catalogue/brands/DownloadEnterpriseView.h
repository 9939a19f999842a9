#pragma once
#include "catalogue/stones/Brands.h"
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/View.h"

namespace catalogue {

// The card of a brand whose stones are downloaded all at once or, in the delete centre, deleted.
class ItemDownloadEnterprise : public ui::ItemBase {
    Q_OBJECT
 public:
    void SetData(const Brand& brand, bool deletes);

    // What its template calls.
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Start();

 private:
    bool IsLocked(const engine::Event<data::TEnterprise>& wanted);  // then it asks for the password first
    data::TEnterprise _data;
    bool _deletes = false;
};

// The brands of the download centre or, with `deletes`, those of which there is something on this device.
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
    bool _isShown = false, _isStale = false;  // the list; something has changed since it was read
};

}  // namespace catalogue
