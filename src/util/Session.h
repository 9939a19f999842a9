#pragma once
#include "util/HttpConst.h"

namespace util {

// Whose rows are seen: the account that is signed in. None for a guest, nor before the server has told whose a new key
// is.
inline QString Viewer() {
    const records::UserInfo user = HttpConst::LocalUserInfo();
    return user.IsTravel || user.UserId == u"0" ? QString() : user.Account;
}

// Whose they become: that account, or the one that worked here last. This outlives the end of its session, but not
// signing out: what is made then is nobody's, and goes to whoever signs in next.
inline QString Author() {
    const QString viewer = Viewer();
    return viewer.isEmpty() ? HttpConst::LastAccount() : viewer;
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
    bool Lasts() const { return !_key.isEmpty() && !IsOver(); }
    bool IsOver() const { return !_key.isEmpty() && HttpConst::LocalUserInfo().AuthKey != _key; }

 private:
    QString _key = HttpConst::LocalUserInfo().AuthKey;
};

// While one lives the user signs out: that his session ends is no news to him.
class SigningOut {
 public:
    SigningOut() { _running << _key; }
    ~SigningOut() { _running.removeOne(_key); }
    SigningOut(const SigningOut&) = delete;
    static bool IsRunning() { return _running.contains(HttpConst::LocalUserInfo().AuthKey); }

 private:
    const QString _key = HttpConst::LocalUserInfo().AuthKey;
    static inline QStringList _running;
};

}  // namespace util
