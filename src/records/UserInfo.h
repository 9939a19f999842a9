#pragma once
#include "engine/core/Record.h"

namespace records {

// The signed-in user. The key is empty for a guest and after signing out; a password is never part of it.
struct UserInfo {
    QString Account, AuthKey, Nickname, HeadImg, UserId, Mobile, Email, Contact, ContactInfo, EnterName, EnterAddress,
        EnterLogo;
};
BOOST_DESCRIBE_STRUCT(UserInfo, (),
                      (Account, AuthKey, Nickname, HeadImg, UserId, Mobile, Email, Contact, ContactInfo, EnterName,
                       EnterAddress, EnterLogo))

}  // namespace records
