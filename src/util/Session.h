#pragma once
#include "util/HttpConst.h"

namespace util {

// Who is here: a guest has no key, whoever has signed in has one. What needs an account asks IUserModel::CheckPower,
// which asks the guest to sign in.
inline bool IsSignedIn() {
    return !HttpConst::AuthKey().isEmpty();
}

// Whose rows are seen: the account that is signed in. None for a guest, nor before the server has told whose a new key
// is.
inline QString Viewer() {
    const records::UserInfo user = HttpConst::LocalUserInfo();
    return user.AuthKey.isEmpty() || user.UserId == u"0" ? QString() : user.Account;
}

// Whose they become: that account, or the one that worked here last. This outlives the end of its session, but not
// signing out: what is made then is nobody's, and goes to whoever signs in next.
inline QString Author() {
    const QString viewer = Viewer();
    return viewer.isEmpty() ? HttpConst::LastAccount() : viewer;
}

// False once his session has ended: he does not see what is made before he signs in anew, and what only this device
// knows of him is shown to nobody.
inline bool IsAuthorHere() {
    return Viewer() == Author();
}

// What takes more than one answer of the server goes on only while the session lasts in which it began: the user may
// sign out, or in as somebody else. A single answer is void by then (net/Http.h).
//
//     const util::Session session;
//     const QStringList ids = co_await …;
//     if (!session.Lasts()) co_return;
class Session {
 public:
    // False also when nobody was signed in to begin with.
    bool Lasts() const { return !_key.isEmpty() && IsNow(); }
    bool IsOver() const { return !_key.isEmpty() && !IsNow(); }
    bool IsNow() const { return HttpConst::AuthKey() == _key; }  // a guest's, too

 private:
    QString _key = HttpConst::AuthKey();
};

// While one lives the user signs out: that his session ends is no news to him (net::TellSessionEnded).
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
