/*
 * Lets the user fill in the company and contact details that go with a share. The form is filled
 * from the local user record and the first saved contact; submitting trims the entries, checks
 * them and dispatches them for updating. The id of the contact is kept between these two steps, as
 * it has no field on the form.
 */
#include "share/MineShareInfoView.h"

#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/GoWithAccount.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Session.h"
#include "util/VerifyUtil.h"

using namespace engine;
using ui::TipsBox, ui::ViewManager;

namespace share {

namespace {

// Builds the path from the name of the row, so "Name" gives "Content/Information/Name/InputField".
UIInput* Field(QQuickItem* view, const char* name) {
    return Child<UIInput>(view, QStringLiteral("Content/Information/%1/InputField").arg(QLatin1String(name)));
}

}  // namespace

void MineShareInfoView::OnCreate() {
    Child<UIButton>(this, u"Content/Submit")->SetOnClick([this] { OnSubmitClick(); });
    Child<UIButton>(this, u"Content/Cancel")->SetOnClick([this] {
        // Does nothing while another page covers the form, for example in the tutorial.
        if (ViewManager::Instance().GetLastView() == ui::MineShareInfoUI().ViewType)
            ViewManager::Instance().Close(this);
    });
    models::GoWithAccount(this, [this] { ViewManager::Instance().Close(this); });

    const Inject<models::IUserModel> model;
    const records::UserInfo user = model->LocalUserInfo();
    const std::vector<records::Contact>& contacts = model->ShareContacts;
    // "0" is sent as the id when there is no saved contact yet. It is set before the test for a
    // sign-in, so _contactId has a value on every path.
    _contactId = contacts.empty() ? QStringLiteral("0") : contacts.front().id;
    // The buttons are already connected at this point, so a guest who sees the message can still
    // cancel the form.
    if (!util::IsSignedIn())
        return void(TipsBox::CreatTipbox(QStringLiteral("登录用户才能分享，请先登录?"), QStringLiteral("分享")));
    Field(this, "Name")->SetInputText(user.EnterName);
    Field(this, "Address")->SetInputText(user.EnterAddress);
    if (contacts.empty()) return;
    Field(this, "Contact")->SetInputText(contacts.front().contact);
    Field(this, "ContactInfo")->SetInputText(contacts.front().contact_info);
}

void MineShareInfoView::OnSubmitClick() {
    const auto text = [this](const char* field) { return Field(this, field)->InputText().trimmed(); };
    // The values are given by position, so their order has to match the fields of the struct; a
    // swap of two texts would compile without a word.
    const UpdateShareInfoRequestData info{text("Name"), text("Address"), _contactId, text("Contact"),
                                          text("ContactInfo")};
    // Reports the first problem only, from top to bottom: with an empty company name and a bad
    // phone number, the user reads about the name first. Entries of spaces count as empty, because
    // text() trims them.
    const char* wrong = info.company.isEmpty()                                ? "请输入正确的企业名称!"
                        : info.com_addr.isEmpty()                             ? "请输入正确的企业地址"
                        : info.contact.isEmpty()                              ? "请输入正确的联系人"
                        : !util::VerifyUtil::validatePhone(info.contact_info) ? "请输入正确的联系电话"
                                                                              : nullptr;
    if (wrong) return void(TipsBox::CreatTipbox(QString::fromUtf8(wrong), QStringLiteral("企业信息")));
    Inject<UpdatShareInfoSignal2Cmd>()->Dispatch(info);
}

}  // namespace share
