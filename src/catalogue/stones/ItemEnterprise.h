#pragma once
#include "catalogue/stones/Brands.h"
#include "records/EStonePage.h"
#include "ui/ItemBase.h"

namespace catalogue {

// The cell that shows a brand: in a template `ItemEnterprise {}`, 608 wide. A tap opens the brand or, if its catalogue
// is locked, the dialog for its password.
class ItemEnterprise : public ui::ItemBase {
    Q_OBJECT
 public:
    // `page`: the page that contains the cell.
    void SetData(const Brand& brand, records::EStonePage page);
    Q_INVOKABLE void Open();  // called by the template

 private:
    void OnCreate() override;
    void ShowLock();

    data::TEnterprise _data;
    records::EStonePage _page = records::EStonePage::None;
};

}  // namespace catalogue
