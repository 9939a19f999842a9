#pragma once
#include <QByteArray>
#include <QHash>
#include <QUrl>

namespace util {

// The headers of every request to our servers: the device and, where MayCarrySession allows it, the session. A request
// in the name of the signed-in user passes the user's key as `key`, which is sent under the same condition.
QHash<QByteArray, QByteArray> IdentityHeaders(const QUrl& url, const QString& key = {});

// Whether nobody can read on the way what is sent to this address: it is ciphered, or stays on this machine.
bool IsPrivate(const QUrl& url);

// Whether this address may learn the session and the user's key, and set the session. The API server may; those of
// files and of the slab catalogue may, too, where nobody can read them on the way. All other servers may not.
bool MayCarrySession(const QUrl& url);

}  // namespace util
