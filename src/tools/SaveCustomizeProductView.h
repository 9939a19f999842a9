#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "models/UserModel.h"
#include "tools/ProductForm.h"
#include "ui/UIDrop.h"
#include "ui/View.h"

namespace tools {

// Asks for the same things as SaveMyProductView, but has one button for the user's products and one for the album.
// Offers the categories that the user's products have.
class SaveCustomizeProductView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitView(const data::TCustomizeProduct& product, const std::vector<data::TCustomizeProduct>& own);

 private:
    bool VerifyInput();
    void AddType(const QString& name);

    ProductForm _form;
    ui::UIDrop _typeDrop;
    int typeCount = 0;
    data::TCustomizeProduct data;
};

class SaveCustomizeProductMediator : public engine::MediatorOf<SaveCustomizeProductView> {
    void OnRegister() override;
    void OnRemove() override { _model->_saveProcessOrigin = records::ProductProcessType::Null; }
    engine::Inject<models::IProcessModel> _model;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace tools
