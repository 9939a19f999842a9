#pragma once
#include "engine/core/Record.h"
#include "engine/core/Signal.h"

namespace models {

// Asks the server whether this password opens the brand's catalogue. EnterpriseUnlockSignal2UI brings the answer: true
// and the brand's id, or false and a message for the user. EnterpriseUnlockResquest shows the dialog that asks
// for the password.
struct EnterpriseUnlockRequestData {
    QString ent_id;
    QString password;  // its MD5 digest
};
BOOST_DESCRIBE_STRUCT(EnterpriseUnlockRequestData, (), (ent_id, password))
struct EnterpriseUnlockSignal2Cmd : engine::Signal<EnterpriseUnlockRequestData> {};

}  // namespace models
