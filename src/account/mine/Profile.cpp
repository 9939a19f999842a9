#include "account/mine/Profile.h"

#include "account/Operations.h"
#include "account/Register.h"
#include "models/AccountSignals.h"
#include "models/UserModel.h"
#include "ui/TipsBox.h"
#include "ui/WaitingMask.h"
#include "util/Session.h"

using namespace engine;
using records::UserInfo;

namespace account {

namespace {

const QString kSaving = QStringLiteral("正在保存…");

class UpdatUserInfoCmd : public TaskCommand {
    Task Run() override {
        static QPointer<UpdatUserInfoCmd> last;
        const util::Session session;
        for (const QPointer<UpdatUserInfoCmd> before = std::exchange(last, this); before;) co_await NextFrame{};
        UserInfo user = _user->LocalUserInfo();
        if (!session.Lasts()) co_return Fail();
        const auto change = Arg<ProfileChange>();
        user.*change.field = change.text;
        const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, kSaving);
        const net::ResponseBase reply = co_await net::Ask<UpdatUserInfoRequest>(UpdateUserInfoRequestData{
            user.Nickname, user.Email, user.Contact, user.ContactInfo, user.EnterName, user.EnterAddress});
        const bool waits = ui::Uncover(mask);
        if (reply.status != 1) {
            if (waits) ShowRefusal(QStringLiteral("用户信息"), reply);
            co_return Fail();
        }
        user = _user->LocalUserInfo();  // a new picture may have been stored meanwhile
        user.*change.field = change.text;
        _user->SetLocalUserInfo(user);
        _done->Dispatch();
    }
    Inject<models::IUserModel> _user;
    Inject<models::UpdatUserInfoSignal2UI> _done;
};

// Changes a picture of the account. `address`: the field of the reply with the picture's address. `field`: the field of
// the user's record that stores it.
template <class TRequest, class TDone, auto address, QString UserInfo::*field, Name title, Name success>
class ChangePictureCmd : public TaskCommand {
    Task Run() override {
        const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, kSaving);
        const auto reply = co_await net::Ask<TRequest>(Arg<typename TRequest::RequestData>());
        const bool waits = ui::Uncover(mask);
        if (reply.status != 1 || !reply.data) {
            if (waits) ShowRefusal(QString::fromUtf8(title.text), reply);
            co_return Fail();
        }
        UserInfo user = _user->LocalUserInfo();
        user.*field = (*reply.data).*address;
        _user->SetLocalUserInfo(user);
        _done->Dispatch(user.*field);
        if (waits) ui::TipsBox::CreatTipbox(QString::fromUtf8(success.text), QString::fromUtf8(title.text));
    }
    Inject<models::IUserModel> _user;
    Inject<TDone> _done;
};
using ChangeHeadCmd = ChangePictureCmd<ChangeHeadRequest, ChangeHeadSignal2UI, &HeadData::header, &UserInfo::HeadImg,
                                       "修改头像", "头像修改成功！">;
using ChangeLogoCmd = ChangePictureCmd<ChangeLogoRequest, ChangeLogoSignal2UI, &LogoData::com_logo,
                                       &UserInfo::EnterLogo, "修改LOGO", "已成功修改企业LOGO！">;

}  // namespace

void BindProfile(Context& context) {
    context.BindCommands<UpdatUserInfoSignal2Cmd, UpdatUserInfoCmd>();
    context.BindCommands<ChangeHeadSignal2Cmd, ChangeHeadCmd>();
    context.BindCommands<ChangeLogoSignal2Cmd, ChangeLogoCmd>();
}

}  // namespace account
