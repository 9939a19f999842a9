#pragma once
#include <QString>

#include "engine/platform/Preference.h"
#include "records/UserInfo.h"

namespace util {

// By what the server recognises the device, the session and the user.
struct HttpConst {
    static inline QString PHPSESSID;  // the session; follows the server's replies
    static inline QString Token;

    static QString devCode();  // stays the same from one start to the next
    static QString dev_ident();
    static QString platformId();
    static QString Device_info();  // facts of the device, packed for a header
    static int Timestamp();        // the clock on the wall in seconds, without its time zone
    // Signs what is sent with the same time.
    static QString Sign(int timestamp);

    static QString AuthKey();  // empty for a guest; see util/Session.h
    // What is known of the account that was here last; a new one when none is stored. Its key lies in the protected
    // store.
    static records::UserInfo LocalUserInfo();
    static void SetLocalUserInfo(const records::UserInfo& user);
    // Whoever was signed in last; see util::Author().
    static inline const engine::Preference<QString> LastAccount{"last_account"};
};

}  // namespace util
