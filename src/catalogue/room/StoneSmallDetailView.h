#pragma once
#include "catalogue/stones/Suppliers.h"
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "models/ViewLock.h"
#include "ui/UIRawImage.h"
#include "ui/View.h"

namespace catalogue {

// Over the open room: the stone that it is given, its brand, and who sells it.
class StoneSmallDetailView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

 protected:
    virtual void InitStoneProduct();
    void SetTitle(const QString& name);
    void SetFact(const char* part, const QString& text);  // one that is not known does not show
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

// The same for a piece of furniture: how it looks in the room now, and the stones it is made of, those with a mark.
class StoneFurnitureSmallDetailView : public StoneSmallDetailView {
    Q_OBJECT
 public:
    static QString Picture();  // the file of the one that was taken for it

 private:
    void InitStoneProduct() override;
};

}  // namespace catalogue
