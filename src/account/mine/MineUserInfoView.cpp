#include "account/mine/MineUserInfoView.h"

#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/AccountSignals.h"
#include "models/MineSignals.h"
#include "ui/PickPicture.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "util/EventTracker.h"
#include "util/Util.h"
#include "util/VerifyUtil.h"

using namespace engine;
using records::Contact, records::UserInfo;
using util::AnalyticsMgr;

namespace account {

namespace {

constexpr int kMostContacts = 3;

struct Field {
    QString UserInfo::*text;
    const char *title, *opened, *changed;
};

// The details that are edited as a text.
const std::map<EUserInfoItem, Field> kFields{
    {EUserInfoItem::NickName, {&UserInfo::Nickname, "编辑帐号", "进入昵称设置", "设置昵称"}},
    {EUserInfoItem::Email, {&UserInfo::Email, "编辑邮箱", "进入邮箱设置", "设置邮箱"}},
    {EUserInfoItem::EnterName, {&UserInfo::EnterName, "编辑企业名称", "进入企业名称设置", "设置企业名称"}},
    {EUserInfoItem::EnterAddress, {&UserInfo::EnterAddress, "编辑企业地址", "进入企业地址设置", "设置企业地址"}}};

constexpr util::EventTracker Track{"个人中心"};

UIButton* Row(QQuickItem* view, EUserInfoItem item) {
    const QString list = item < EUserInfoItem::Contact1 ? QString() : QStringLiteral("Contacts/");
    return Child<UIButton>(
        view, QStringLiteral("Frame/ScrollView/Viewport/Content/Information/%1Item%2").arg(list).arg(int(item)));
}
EUserInfoItem ContactRow(int index) {
    return EUserInfoItem(int(EUserInfoItem::Contact1) + index);
}

}  // namespace

void MineUserInfoView::OnCreate() {
    for (const auto& [item, field] : kFields) Row(this, item)->SetOnClick([this, item = item] { Edit(item); });
    Row(this, EUserInfoItem::EnterLogo)->SetOnClick([this] {
        Track("设置企业logo");
        logoClickSignal.Dispatch();
    });
    for (int i = 0; i <= kMostContacts; ++i) Row(this, ContactRow(i))->SetOnClick([this, i] { EditContact(i); });
    Child<UIButton>(this, u"Editor/Content/Submit")->SetOnClick([this] { Submit(); });
    Child<UIButton>(this, u"EditorContact/Content/Submit")->SetOnClick([this] { SubmitContact(); });
}

void MineUserInfoView::InitView(const UserInfo& user, const std::vector<Contact>& contacts, bool isComplete) {
    _user = user;
    _contacts = contacts;
    for (const auto& [item, field] : kFields) Row(this, item)->SetText(user.*field.text);
    if (!user.EnterLogo.isEmpty()) {
        Child<ui::UIRawImage>(Row(this, EUserInfoItem::EnterLogo), u"Logo")
            ->LoadAndSave(user.EnterLogo, util::Util::UserPath());
    }
    const int count = int(contacts.size());
    for (int i = 0; i < kMostContacts; ++i) {
        Row(this, ContactRow(i))->SetActive(i < count);
        Row(this, ContactRow(i))
            ->SetText(i < count ? contacts[i].contact + u'/' + contacts[i].contact_info : QString());
    }
    Row(this, EUserInfoItem::ContactAdd)->SetActive(isComplete && count < kMostContacts);
}

void MineUserInfoView::Edit(EUserInfoItem item) {
    _curMenu = item;
    const Field& field = kFields.at(item);
    Track(field.opened);
    SetText(this, u"Editor/Content/Text_Title", QString::fromUtf8(field.title));
    auto input = Child<UIInput>(this, u"Editor/Content/InputField");
    input->SetInputText(_user.*field.text);
    Child(this, u"Editor")->setVisible(true);
    input->SetFocused(true);
}

void MineUserInfoView::Submit() {
    const Field& field = kFields.at(_curMenu);
    auto input = Child<UIInput>(this, u"Editor/Content/InputField");
    const QString text = input->InputText();
    if (_curMenu == EUserInfoItem::NickName && text.trimmed().isEmpty())
        return input->SetError(QStringLiteral("请输入正确昵称"));
    if (_curMenu == EUserInfoItem::Email && !util::InputUtil::CheckEmail(text))
        return input->SetError(QStringLiteral("请输入正确的邮箱地址"));
    Child(this, u"Editor")->setVisible(false);
    if (text == _user.*field.text) return;
    Track(field.changed);
    // The page shows the text when the server has accepted it.
    Inject<UpdatUserInfoSignal2Cmd>()->Dispatch({field.text, text});
}

void MineUserInfoView::EditContact(int index) {
    Track("进入联系人设置");
    _contact = index < int(_contacts.size()) ? _contacts[index] : Contact();
    auto name = Child<UIInput>(this, u"EditorContact/Content/NameInput");
    name->SetInputText(_contact.contact);
    Child<UIInput>(this, u"EditorContact/Content/PhoneInput")->SetInputText(_contact.contact_info);
    Child(this, u"EditorContact")->setVisible(true);
    name->SetFocused(true);
}

// An existing contact without name and number is deleted.
void MineUserInfoView::SubmitContact() {
    auto phone = Child<UIInput>(this, u"EditorContact/Content/PhoneInput");
    const QString name = GetText(this, u"EditorContact/Content/NameInput"), number = phone->InputText();
    if (name.isEmpty() != number.isEmpty()) return phone->SetError(QStringLiteral("联系人或联系方式不能为空！"));
    if (!number.isEmpty() && !util::VerifyUtil::validatePhone(number))
        return phone->SetError(QStringLiteral("请输入正确的联系电话"));
    Child(this, u"EditorContact")->setVisible(false);
    if (name == _contact.contact && number == _contact.contact_info) return;
    const bool isThere = std::any_of(_contacts.begin(), _contacts.end(),
                                     [this](const Contact& known) { return known.id == _contact.id; });
    if (!isThere && name.isEmpty()) return;
    Track("设置联系人");
    // A contact that was deleted meanwhile is added as a new one.
    Inject<models::ShareContactSetSignal2Cmd>()->Dispatch({isThere ? _contact.id : QStringLiteral("0"), name, number});
}

void MineUserInfoMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("我的资料页面"));
    View()->logoClickSignal.AddListener(this, [this] { ChangeLogo(); });
    Inject<models::UpdatUserInfoSignal2UI>()->AddListener(this, [this] { Fill(); });
    Inject<ChangeLogoSignal2UI>()->AddListener(this, [this](const QString&) { Fill(); });
    Inject<models::ShareContactSetSignal2UI>()->AddListener(this, [this](const QString&) { Fill(); });
    Inject<models::ShareContactaSignal2UI>()->AddListener(this, [this] { Fill(); });
    Fill();
    if (!_user->HasShareContacts) Inject<models::ShareContactsSignal2Cmd>()->Dispatch();
}

Task MineUserInfoMediator::ChangeLogo() {
    if (!ui::TipsBox::CheckNet()) co_return;
    const QByteArray picture = co_await ui::PickPicture(QStringLiteral("上传LOGO"));
    if (!picture.isEmpty()) Inject<ChangeLogoSignal2Cmd>()->Dispatch(ChangeLogoRequestData{picture});
}

}  // namespace account
