#pragma once
#include "ui/View.h"

namespace catalogue {

// A dialog with a code to scan and, where its template has the button, the page that it leads to:
//
//     StoneSupplierDetailBase { CodeDialog { title: "供应商信息"; buttons: UIButton { objectName: "ShowAll"; … } } }
//
//     void StoneSupplierDetailView::OnCreate() {
//         CodeView::OnCreate();
//         Show(supplier.urlqr, folder, supplier.url);
//     }
class CodeView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

 protected:
    // The picture is kept in `folder`; nothing but a web page is opened.
    void Show(const QString& picture, const QString& folder, const QString& address = {});
};

// How to reach the TProductSupplier that it is given.
class StoneSupplierDetailView : public CodeView {
    Q_OBJECT
    void OnCreate() override;
};

// The same for a brand.
class EnterpriseAddressView : public CodeView {
    Q_OBJECT
    void OnCreate() override;
};

// Whom to ask about landscape paintings.
class StoneOrderContactView : public CodeView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace catalogue
