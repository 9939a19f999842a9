#pragma once
#include "ui/View.h"

namespace catalogue {

// A dialog with a code to scan and, if its template has the button, a link to the page behind the code:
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
    // Shows the picture, and keeps it in `folder`. `address` is only opened if it is a web page.
    void Show(const QString& picture, const QString& folder, const QString& address = {});
};

// Shows how to reach a supplier; it gets the TProductSupplier.
class StoneSupplierDetailView : public CodeView {
    Q_OBJECT
    void OnCreate() override;
};

// Does the same for a brand.
class EnterpriseAddressView : public CodeView {
    Q_OBJECT
    void OnCreate() override;
};

// The contact for questions about landscape paintings.
class StoneOrderContactView : public CodeView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace catalogue
