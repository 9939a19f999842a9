#pragma once
#include "util/HttpConst.h"

namespace util {

// Whether the user has signed in: a guest has no key. Code that needs an account asks IUserModel::CheckPower, which
// asks a guest to sign in.
inline bool IsSignedIn() {
    return !HttpConst::AuthKey().isEmpty();
}

// The account whose rows are shown: the one that is signed in. Empty for a guest, and until the server has told whose a
// new key is.
inline QString Viewer() {
    const records::UserInfo user = HttpConst::LocalUserInfo();
    return user.AuthKey.isEmpty() || user.UserId == u"0" ? QString() : user.Account;
}

// The account to which new rows belong: the one that is signed in, or else the one that worked here last. It stays
// after the end of its session, but not after signing out: new rows then belong to nobody, and go to the account that
// signs in next.
inline QString Author() {
    const QString viewer = Viewer();
    return viewer.isEmpty() ? HttpConst::LastAccount() : viewer;
}

// False once the author's session has ended: until signing in anew, the user does not see what is made, and data of the
// author that only this device has is shown to nobody.
inline bool IsAuthorHere() {
    return Viewer() == Author();
}

// Work that takes more than one answer of the server may go on only while the session lasts in which it began: the user
// may sign out, or in as somebody else. A single answer is dropped in that case without this class (net/Http.h).
//
//     const util::Session session;
//     const QStringList ids = co_await …;
//     if (!session.Lasts()) co_return;
class Session {
 public:
    // False also when nobody was signed in to begin with.
    bool Lasts() const { return !_key.isEmpty() && IsNow(); }
    bool IsOver() const { return !_key.isEmpty() && !IsNow(); }
    bool IsNow() const { return HttpConst::AuthKey() == _key; }  // a guest's session, too

 private:
    QString _key = HttpConst::AuthKey();
};

// Lives while the user signs out, who then need not be told that the session has ended (net::TellSessionEnded).
class SigningOut {
 public:
    SigningOut() { _running << _key; }
    ~SigningOut() { _running.removeOne(_key); }
    SigningOut(const SigningOut&) = delete;
    static bool IsRunning() { return _running.contains(HttpConst::AuthKey()); }

 private:
    const QString _key = HttpConst::AuthKey();
    static inline QStringList _running;
};

}  // namespace util
