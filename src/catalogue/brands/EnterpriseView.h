/*
 * Declares the page of brands and its mediator, which loads the brands and hands them to the view
 * through InitEnterprisetList.
 */
#pragma once
#include "catalogue/stones/Brands.h"
#include "engine/core/Inject.h"
#include "ui/CellList.h"
#include "ui/View.h"

namespace catalogue {

// The list of all brands.
class EnterpriseView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitEnterprisetList(std::vector<Brand> brands, bool reset);

 private:
    // Cells read this by index, so change it only together with the count given to `_listView`.
    std::vector<Brand> _dataList;
    ui::CellList* _listView = nullptr;
};

class EnterpriseMediator : public engine::MediatorOf<EnterpriseView> {
    void OnRegister() override;

    void Load(bool reset);
};

}  // namespace catalogue
