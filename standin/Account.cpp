/*
 * Fills the table of operations with answers for signing in, passwords, the member's data and
 * notices. Each path is entered with a flag that tells whether it needs an account; answers
 * entered with it use the account pointer without a check. Accounts live in state.memory and are
 * made by FindAccount when a number is first used. A sign-in puts a new key into the account and
 * logging out clears it, while passwords are kept and compared in the form in which the caller
 * sends them.
 */
#include <QCryptographicHash>
#include <QDateTime>
#include <QUuid>

#include "standin/State.h"

// Sign-in, the account's own data, notices.
namespace standin {
namespace {

// The length is appended before hashing, so "abcd" is hashed as "abcd4". Since loginByPassword
// compares what is sent with the stored value, the caller has to send this digest for kAccount,
// not the plain password.
QString Digest(const QString& password) {
    return QString::fromLatin1(
        QCryptographicHash::hash((password + QString::number(password.size())).toUtf8(), QCryptographicHash::Md5)
            .toHex());
}

Account& FindAccount(State& state, const QString& name) {
    Account& account = state.memory.accounts[name];
    // An empty id marks an account that was just created by the lookup, or wiped by
    // destroy-account; both are filled here.
    if (account.member.id.isEmpty()) {
        if (name == kAccount) {
            engine::FromJson(state.Stored("member"), account.member);
            engine::FromJson(state.Stored("favourites"), account.favourites);
            account.password = Digest(kPassword);
            account.contacts = {{state.NewId(), account.member.contact, account.member.contact_info}};
        }
        // Comes after the stored member is read, so that the id and the number are not those of
        // the stored record.
        account.member.id = state.NewId();
        account.member.account = account.member.mobile = name;
    }
    return account;
}

// The new session ends the one that the account had anywhere else.
QJsonObject SignIn(Account& account, bool isNew) {
    account.key = QUuid::createUuid().toString(QUuid::Id128);
    return Success(QJsonObject{
        {"auth_key", account.key}, {"had_password", int(!account.password.isEmpty())}, {"isReg", int(isNew)}});
}

bool IsMobile(const QString& text) {
    return text.size() == 11 && text[0] == u'1' &&
           std::all_of(text.begin(), text.end(), [](QChar c) { return c >= u'0' && c <= u'9'; });
}

QJsonObject SendCode(State&, const Call& call, Account* account) {
    // A signed-in user who resets the password needs no captcha, as long as no captchaHash is
    // sent; once one is sent, the code is checked as for others.
    const bool ownReset = account && call["verify_type"] == u"reset_password" && call["captchaHash"].isEmpty();
    if (!ownReset && (call["captchaHash"].isEmpty() || call["captchaCode"] != kCaptcha)) {
        QJsonObject wrong = Refusal("图形验证码错误，请重新输入");
        wrong["data"] = QJsonObject{{"error_code", "1"}};
        return wrong;
    }
    if (!IsMobile(call["account"])) return Refusal("请输入正确的手机号码");
    // No message goes out and no code is remembered; the sign-in and the reset accept kSmsCode.
    return {{"status", 1}, {"message", "验证码已发送，请注意查收"}};
}

QJsonObject ResetPassword(State&, const Call& call, Account* account) {
    if (call["verify_code"] != kSmsCode) return Refusal("验证码错误");
    if (call["password"].isEmpty() || call["password"] != call["repassword"]) return Refusal("两次输入的密码不一致");
    account->password = call["password"];
    return Success();
}

QJsonObject SetUser(State&, const Call& call, Account* account) {
    QJsonObject member = engine::ToJson(account->member).toObject();
    for (const char* field : {"nick_name", "email", "contact", "contact_info", "company", "com_addr"}) {
        // Tells a field sent empty from one not sent: an empty "email" clears the address, a
        // missing one leaves it as it was.
        const bool sent =
            std::any_of(call.fields.begin(), call.fields.end(), [&](const auto& f) { return f.first == field; });
        if (sent) member[field] = call[field];
    }
    engine::FromJson(member, account->member);
    return Success();
}

// A picture of the account: the head or the company's logo.
template <QString Member::*field>
QJsonObject SetPicture(State& state, const Call& call, Account* account, const QString& name) {
    const Call::File* file = call.FindFile(name);
    if (!file) return Refusal("没有收到图片");
    // The picture is kept under a new id, and the name ends in .png whatever format was sent.
    account->member.*field = state.Keep(state.NewId() + ".png", file->bytes);
    return Success(QJsonObject{{name, account->member.*field}});
}

}  // namespace

void AddAccount(Operations& operations) {
    const auto anybody = [&](const char* path, Answer answer) { operations[path] = {std::move(answer), false}; };
    const auto account = [&](const char* path, Answer answer) { operations[path] = {std::move(answer), true}; };
    const auto done = [](State&, const Call&, Account*) { return Success(); };

    anybody("verify-code/captcha", [](State& state, const Call&, Account*) {
        const QString hash = state.NewId();
        return Success(
            QJsonObject{{"captchaHash", hash}, {"captchaUrl", state.url + "captcha.png?captchaHash=" + hash}});
    });
    anybody("third_verify_code/getverifycode", SendCode);
    anybody("third_login/LoginBySms", [](State& state, const Call& call, Account*) {
        if (!IsMobile(call["account"])) return Refusal("请输入正确的手机号码");
        if (call["verify_code"] != kSmsCode) return Refusal("验证码错误或已过期\\n请重新获取");
        // Has to be decided before FindAccount, which creates the entry. kAccount never counts as
        // new.
        const bool isNew = call["account"] != kAccount && !state.memory.accounts.contains(call["account"]);
        return SignIn(FindAccount(state, call["account"]), isNew);
    });
    anybody("third_login/loginByPassword", [](State& state, const Call& call, Account*) {
        const bool known = call["account"] == kAccount || state.memory.accounts.contains(call["account"]);
        // The order matters: an unknown number is refused before FindAccount could create it, and
        // an empty password is refused because an account made by SMS starts with an empty one,
        // which would match.
        if (!known || call["password"].isEmpty() || FindAccount(state, call["account"]).password != call["password"])
            return Refusal("帐号或密码错误");
        return SignIn(FindAccount(state, call["account"]), false);
    });
    anybody("user/register_by_mobile", done);
    account("third_login/autologin", done);
    account("third_login/loginHeartbeat", done);
    account("third_login/logout", [](State&, const Call&, Account* own) {
        own->key.clear();
        return Success();
    });
    // The emptied entry stays under its number; FindAccount fills it anew at the next sign-in.
    account("login/destroy-account", [](State&, const Call&, Account* own) {
        *own = {};
        return Success();
    });
    account("third_user/setpassword", [](State&, const Call& call, Account* own) {
        if (call["password"].isEmpty() || call["password"] != call["repassword"])
            return Refusal("两次输入的密码不一致");
        own->password = call["password"];
        return Success();
    });
    account("third_user/resetpassword", ResetPassword);
    account("user/getmemberv3", [](State&, const Call&, Account* own) { return Success(engine::ToJson(own->member)); });
    account("user/getenterprise", [](State& state, const Call&, Account*) {
        QJsonArray brands;
        for (const QJsonValue& brand : state.rows["enter_prod_enter_info"].toArray()) brands.append(brand["id"]);
        return Success(brands);
    });

    account("ThirdPrivate/setuserinfo", SetUser);
    account("ThirdPrivate/setheader",
            [](State& s, const Call& c, Account* a) { return SetPicture<&Member::header>(s, c, a, "header"); });
    account("ThirdPrivate/setcomlogo",
            [](State& s, const Call& c, Account* a) { return SetPicture<&Member::com_logo>(s, c, a, "com_logo"); });

    anybody("Third/getversionupdate",
            [](State& state, const Call&, Account*) { return Success(state.Stored("version")); });
    anybody("Third/getnotifyinfo", [](State& state, const Call& call, Account*) {
        // A timestamp that is no number counts as 0. The dates of the notices are read as local
        // time, and the reply carries the current time, which a caller can send next time to get
        // later notices only.
        const qint64 seen = call["timestamp"].toLongLong();
        QJsonArray list;
        for (const QJsonValue& notice : state.Stored("notices").toArray()) {
            const auto date = QDateTime::fromString(notice["date"].toString(), "yyyy-MM-dd HH:mm:ss");
            if (date.toSecsSinceEpoch() > seen) list.append(notice);
        }
        return Success(QJsonObject{
            {"timestamp", QDateTime::currentSecsSinceEpoch()}, {"list", list}, {"hasNew", !list.isEmpty()}});
    });
    anybody("common/memberpaidsalesmanqr", [](State&, const Call&, Account*) {
        return Success(QJsonObject{{"url", "qr/service.png"}, {"qr", ""}});
    });
    anybody("app-statistical-data-upload/upload-v1", done);
}

}  // namespace standin
