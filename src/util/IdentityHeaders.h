#pragma once
#include <QByteArray>
#include <QHash>

namespace util {

// What every request to our servers carries: the device and the session. The signed-in user's key is not among them;
// whoever speaks for the user adds "vorn-auth-key".
QHash<QByteArray, QByteArray> IdentityHeaders();

}  // namespace util
