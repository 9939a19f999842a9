#pragma once
#include "catalogue/stones/Suppliers.h"
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "models/ViewLock.h"
#include "ui/UIRawImage.h"
#include "ui/View.h"

namespace catalogue {

// Shows a stone above the open room, with its brand and its suppliers.
class StoneSmallDetailView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

 protected:
    virtual void InitStoneProduct();
    void SetTitle(const QString& name);
    void SetFact(const char* part, const QString& text);  // an empty text hides the part
    ui::UIRawImage* PictureBox();

    data::TProduct _product;
    engine::Inject<models::IStonePageModel> _model;
    engine::Inject<models::IUserModel> _user;

 private:
    void InitEnterprise();
    void InitContact();
    engine::Task InitSuppliers();
    void ShowSuppliers(const SupplierRows& suppliers);

    const models::ViewLock _viewLock;
};

// Does the same for a piece of furniture: shows how it looks in the room now, and the stones of its marked surfaces.
class StoneFurnitureSmallDetailView : public StoneSmallDetailView {
    Q_OBJECT
 public:
    static QString Picture();  // path of the picture that was taken for this view

 private:
    void InitStoneProduct() override;
};

}  // namespace catalogue
