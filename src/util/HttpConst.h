#pragma once
#include <QString>

#include "engine/platform/Preference.h"
#include "records/UserInfo.h"

namespace util {

// The values by which the server recognises the device, the session and the user.
struct HttpConst {
    static inline QString PHPSESSID;  // the session; follows the server's replies
    static inline QString Token;

    static QString devCode();  // stays the same from one start to the next
    static QString dev_ident();
    static QString platformId();
    static QString Device_info();  // facts of the device, packed for a header
    static int Timestamp();        // the local time in seconds, as if it were UTC
    // The signature of a request that is sent with this `timestamp`.
    static QString Sign(int timestamp);

    static QString AuthKey();  // empty for a guest; see util/Session.h
    // The account that was here last, as far as it is known; an empty record when none is stored. Its key lies in the
    // protected store.
    static records::UserInfo LocalUserInfo();
    static void SetLocalUserInfo(const records::UserInfo& user);
    // The account that was signed in last; see util::Author().
    static inline const engine::Preference<QString> LastAccount{"last_account"};
};

}  // namespace util
