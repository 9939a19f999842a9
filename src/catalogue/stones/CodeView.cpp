#include "catalogue/stones/CodeView.h"

#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "engine/core/Inject.h"
#include "engine/platform/Share.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/UserModel.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "util/Util.h"

using namespace engine;
using util::PathIn, util::Util;

namespace catalogue {

void CodeView::OnCreate() {
    Child<UIButton>(this, u"DetailPanel/Content/Button_Cancel")->SetOnClick([this] {
        ui::ViewManager::Instance().Close(this);
    });
}

void CodeView::Show(const QString& picture, const QString& folder, const QString& address) {
    Child<ui::UIRawImage>(this, u"DetailPanel/Content/Image")->LoadAndSave(picture, folder);
    auto open = OptionalChild<UIButton>(this, u"DetailPanel/Content/ShowAll");
    if (!open) return;
    open->setVisible(!address.isEmpty());
    open->SetOnClick([this, address] {
        OpenInBrowser(address);
        ui::ViewManager::Instance().Close(this);
    });
}

void StoneSupplierDetailView::OnCreate() {
    CodeView::OnCreate();
    const auto supplier = Given<data::TProductSupplier>();
    Show(supplier.urlqr, PathIn(Util::SupplierPath(), supplier.id), supplier.url);
}

void EnterpriseAddressView::OnCreate() {
    CodeView::OnCreate();
    const auto brand = Given<data::TEnterprise>();
    Show(brand.urlqr, PathIn(Util::EnterprisePath(), brand.id, Util::Cache), brand.url);
}

void StoneOrderContactView::OnCreate() {
    CodeView::OnCreate();
    Show(Inject<models::IUserModel>()->GetCommonFileUrl(QStringLiteral("YCContacts")),
         PathIn(Util::ServerImagePath(), QStringLiteral("YCContacts")));
}

}  // namespace catalogue
