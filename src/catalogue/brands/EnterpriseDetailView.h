#pragma once
#include "catalogue/brands/StoneOptions.h"
#include "catalogue/stones/StoneCells.h"
#include "engine/core/Inject.h"
#include "ui/View.h"

namespace catalogue {

// The page of a brand: photos, information about it, and its stones, which the user can filter or search.
class EnterpriseDetailView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitEnterprise(const data::TEnterprise& brand);
    void InitPhotos(const std::vector<data::TEnterprisePhoto>& photos);
    StoneOptions* Options() { return _options; }
    void RefreshStoneList(const models::IStonePageModel::Ids& found);

 private:
    data::TEnterprise _enter;
    StoneCells* _stones = nullptr;
    ui::CellList* _list = nullptr;
    StoneOptions* _options = nullptr;
};

class EnterpriseDetailMediator : public engine::MediatorOf<EnterpriseDetailView> {
    void OnRegister() override;

    engine::Inject<models::IStonePageModel> _model;
};

void BindShowcase(engine::Context& context);

}  // namespace catalogue
