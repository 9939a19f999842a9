#pragma once
#include "util/HttpConst.h"

namespace util {

// The account whose rows are seen and made. None for a guest, nor before the server has told whose a new key is.
inline QString Owner() {
    const records::UserInfo user = HttpConst::LocalUserInfo();
    return user.IsTravel || user.UserId == u"0" ? QString() : user.Account;
}

// What the server says of an account counts only while that session lasts: the user may sign out, or in as somebody
// else, before the answer comes.
//
//     const util::Session session;
//     const auto reply = co_await …;
//     if (reply.status != 1 || !session.Lasts()) co_return;
class Session {
 public:
    // False also when nobody was signed in to begin with.
    bool Lasts() const { return !_key.isEmpty() && HttpConst::LocalUserInfo().AuthKey == _key; }

 private:
    QString _key = HttpConst::LocalUserInfo().AuthKey;
};

// While one lives the user signs out: that his session ends is no news to him.
class SigningOut {
 public:
    SigningOut() { ++_running; }
    ~SigningOut() { --_running; }
    SigningOut(const SigningOut&) = delete;
    static bool IsRunning() { return _running > 0; }

 private:
    static inline int _running = 0;
};

}  // namespace util
