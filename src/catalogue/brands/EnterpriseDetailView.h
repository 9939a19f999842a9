#pragma once
#include "catalogue/stones/StoneCells.h"
#include "engine/core/Inject.h"
#include "engine/ui/Input.h"
#include "ui/MenuBar.h"
#include "ui/View.h"

namespace catalogue {

// The showcase of a brand: photos, who it is, and its stones, which can be filtered or searched.
class EnterpriseDetailView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
    void InitEnterprise(const data::TEnterprise& brand);
    void InitPhotos(const std::vector<data::TEnterprisePhoto>& photos);
    void InitMenus(const std::vector<data::TDict>& types, const std::vector<data::TDict>& colors);
    void RefreshStoneList(const models::IStonePageModel::Ids& found);

    engine::Signal<data::TDict, data::TDict> stoneListRequestSignal;  // category, colour
    engine::Signal<QString> stoneSearchRequestSignal;
    engine::Signal<> enterpriseAddress;

 private:
    void Choose();
    void Search();
    void Back();

    data::TEnterprise _enter;
    StoneCells* _stones = nullptr;
    ui::CellList* _list = nullptr;
    ui::MenuBar *_type = nullptr, *_color = nullptr;
    engine::UIInput* _search = nullptr;
    QString _searched;
    double _position = 0;  // of the list before its stones change
};

class EnterpriseDetailMediator : public engine::MediatorOf<EnterpriseDetailView> {
 public:
    void OnRegister() override;
    void OnRemove() override;

 private:
    engine::Inject<models::IStonePageModel> _model;
};

// How to reach a brand: the code of its site, and the site itself.
class EnterpriseAddressView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void InitEnterprise(const data::TEnterprise& brand);
};

class EnterpriseAddressMediator : public engine::MediatorOf<EnterpriseAddressView> {
 public:
    void OnRegister() override;
};

void BindShowcase(engine::Context& context);

}  // namespace catalogue
