#pragma once
#include <QByteArray>
#include <QHash>
#include <QUrl>

namespace util {

// What every request to our servers carries: the device and, where it may travel, the session. Whoever speaks for the
// signed-in user gives the user's key, which travels no further.
QHash<QByteArray, QByteArray> IdentityHeaders(const QUrl& url, const QString& key = {});

// Nobody can read on the way what goes to this address: it is ciphered, or stays on this machine.
bool IsPrivate(const QUrl& url);

// Whether this address may learn the session and the user's key, and set the session: the API server; those of files
// and of the slab catalogue, too, where nobody can read them on the way. All others that serve something may not.
bool MayCarrySession(const QUrl& url);

}  // namespace util
