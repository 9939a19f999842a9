#pragma once
#include <QString>

namespace engine {

// The key-value store of the device: whole numbers and texts in slots of their own. A missing key gives the default.
// What a frame writes goes to the disk once, when it is over.
class Preferences {
 public:
    static int GetInt(const QString& key, int missing = 0);
    static void SetInt(const QString& key, int value);
    static QString GetString(const QString& key, const QString& missing = {});
    static void SetString(const QString& key, const QString& value);
    static void Delete(const QString& key);
    static void DeleteAll();  // the protected store stays
    static void Flush();      // now: for what must be on the disk before the next step
};

// Secrets: session and sign-in keys, remembered passwords, the key of the database. Encrypted under a key made on this
// device, in a file that only its user can read. Never put its values into a log line.
class ProtectedStore {
 public:
    static QString Get(const QString& key);
    static bool Set(const QString& key,
                    const QString& value);  // an empty value removes it; false when it is not on disk
    // The stored value, or a new random one of that many bytes, as hex digits, kept from now on. Empty when it cannot
    // be kept: what it locks could never be opened again.
    static QString GetOrMake(const QString& key, int bytes = 32);
};

}  // namespace engine
