#pragma once
#include "engine/core/Events.h"
#include "engine/core/Signal.h"
#include "models/UserModel.h"
#include "net/Http.h"
#include "net/Refusal.h"

// The server operations for signing in and out, and the signals with their parameters and replies.
namespace account {

// The digest of a password. Only this is sent to the server.
QString PasswordDigest(const QString& password);

// Adds where this device is, and the id by which it gets notifications. Part of every sign-in.
void AddDeviceFields(engine::HttpRequest& form);
template <engine::Name path, class TRequestData = net::RequestDataBase, class TResponse = net::ResponseBase>
struct SignInRequest : net::PostRequest<path, TRequestData, TResponse> {
    static void SetRequestData(engine::HttpRequest& form, const TRequestData& data) {
        net::PostRequest<path, TRequestData, TResponse>::SetRequestData(form, data);
        AddDeviceFields(form);
    }
};

struct LoginResponseData {
    QString auth_key;
};
BOOST_DESCRIBE_STRUCT(LoginResponseData, (), (auth_key))
using LoginResponse = net::Reply<std::optional<LoginResponseData>>;

struct AutoLoginRequest : net::Beside<SignInRequest<"third_login/autologin">> {};
struct AutoLoginSignal4Cmd : engine::Signal<> {};

struct LoginBySmsRequestData {
    QString account, verify_code;
};
BOOST_DESCRIBE_STRUCT(LoginBySmsRequestData, (), (account, verify_code))
struct LoginBySmsRequest : net::Lasting<SignInRequest<"third_login/LoginBySms", LoginBySmsRequestData, LoginResponse>> {
};
struct SmsLoginSignal2Cmd : engine::Signal<LoginBySmsRequestData> {};

struct LoginByPwdRequestData {
    QString account, password;
};  // `password` is the digest
BOOST_DESCRIBE_STRUCT(LoginByPwdRequestData, (), (account, password))
struct LoginByPasswordRequest
    : net::Lasting<SignInRequest<"third_login/loginByPassword", LoginByPwdRequestData, LoginResponse>> {};
struct PassswordLoginSignal2Cmd : engine::Signal<LoginByPwdRequestData> {};

struct ImgCaptcha {
    QString captchaHash, captchaUrl;
};
BOOST_DESCRIBE_STRUCT(ImgCaptcha, (), (captchaHash, captchaUrl))
using GetImgCaptchaResponse = net::Reply<std::optional<ImgCaptcha>>;
struct GetImgCaptchaRequest : net::PostRequest<"verify-code/captcha", net::RequestDataBase, GetImgCaptchaResponse> {};

// Asks for a code by SMS. `verify_type` is "sms_login" or "reset_password".
struct VerifyCodeRequestData {
    QString verify_type, account, captchaCode, captchaHash;
};
BOOST_DESCRIBE_STRUCT(VerifyCodeRequestData, (), (verify_type, account, captchaCode, captchaHash))
struct ErrorCode {
    QString error_code;
};
BOOST_DESCRIBE_STRUCT(ErrorCode, (), (error_code))
using VerifyCodeResponse = net::Reply<std::optional<ErrorCode>>;  // `data` is only set when the captcha was wrong
struct VerifyCodeRequest
    : net::Once<net::PostRequest<"third_verify_code/getverifycode", VerifyCodeRequestData, VerifyCodeResponse>> {};
struct VerifyCodeSignal2Cmd : engine::Signal<VerifyCodeRequestData> {};
struct VerifyCodeSignal2UI : engine::Signal<VerifyCodeResponse> {};

// Sent by the captcha page to the page that wants a code.
struct CaptchaVerifyReq {
    QString captchaHash, code;
};
inline constexpr engine::Event<CaptchaVerifyReq> kVerified{"complete_human_verification_and_get_verification_code"};

struct SetPasswordRequestData {
    QString password, repassword;
};  // both passwords are digests
BOOST_DESCRIBE_STRUCT(SetPasswordRequestData, (), (password, repassword))
struct SetPasswordRequest : net::PostRequest<"third_user/setpassword", SetPasswordRequestData> {};
struct SetPassswordSignal2Cmd : engine::Signal<SetPasswordRequestData> {};

struct ChangePasswordRequestData {
    QString password, repassword, verify_code;
};  // both passwords are digests
BOOST_DESCRIBE_STRUCT(ChangePasswordRequestData, (), (password, repassword, verify_code))
struct ChangePasswordRequest : net::PostRequest<"third_user/resetpassword", ChangePasswordRequestData> {};
struct ChangePasswordSignal2Cmd : engine::Signal<ChangePasswordRequestData> {};
struct ChangePasswordSignal2UI : engine::Signal<net::ResponseBase> {};

struct MemberInfo {
    QString nick_name, account, header, id, mobile, email, contact, contact_info, company, com_addr, com_logo;
};
BOOST_DESCRIBE_STRUCT(MemberInfo, (),
                      (nick_name, account, header, id, mobile, email, contact, contact_info, company, com_addr,
                       com_logo))
using GetMemberResponse = net::Reply<std::optional<MemberInfo>>;
struct GetMemberInfoRequest : net::PostRequest<"user/getmemberv3", net::RequestDataBase, GetMemberResponse> {};

struct LogoutRequest : net::Once<net::PostRequest<"third_login/logout">> {};
struct CancellationRequest : net::Lasting<net::Once<net::PostRequest<"login/destroy-account">>> {};
struct HeartBeatRequest : net::Told<net::PostRequest<"third_login/loginHeartbeat">> {};

struct VersionUpdateData {
    QString version, update_info;
};
BOOST_DESCRIBE_STRUCT(VersionUpdateData, (), (version, update_info))
using VersionUpdateResponse = net::Reply<std::optional<VersionUpdateData>>;
struct VersionUpdateRequest
    : net::Lasting<
          net::Beside<net::PostRequest<"Third/getversionupdate", net::RequestDataBase, VersionUpdateResponse>>> {};

inline const QString kNobody = QStringLiteral("0");  // the user id of guests

// Ends the session; every way of signing out uses this. AccountRowsSignal2UI then informs everything that shows or uses
// data of the account. The account's details stay on the device, so that the next sign-in can offer them. The result is
// finished when the account's favourites are removed, too.
engine::Async<bool> EndSession(models::IUserModel& user);

// The room, plan or tool in which the user works; null while he only looks round.
QObject* OpenWork();
// The work that was open when a session ended. Null again when it is closed, or when its author has signed in again.
// Anything that is begun later belongs to the guest.
inline QPointer<QObject> authorsWork;

using net::ShowRefusal, net::Unanswered;

}  // namespace account
