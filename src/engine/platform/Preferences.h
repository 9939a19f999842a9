#pragma once
#include <QString>

namespace engine {

// The key-value store of the device: whole numbers and texts in slots of their own. A missing key gives the default.
// Everything written in one frame goes to the disk together, when the frame is over.
class Preferences {
 public:
    static int GetInt(const QString& key, int missing = 0);
    static void SetInt(const QString& key, int value);
    static QString GetString(const QString& key, const QString& missing = {});
    static void SetString(const QString& key, const QString& value);
    static void Delete(const QString& key);
    static void DeleteAll();  // the protected store stays as it is
    static void Flush();      // writes now: for values that must be on the disk before the next step
};

// Secrets: session and sign-in keys, remembered passwords, the key of the database. Encrypted under a key made on this
// device, in a file that only its user can read. Never put its values into a log line.
class ProtectedStore {
 public:
    static QString Get(const QString& key);
    static bool Set(const QString& key,
                    const QString& value);  // an empty value removes it; false when it is not on disk
    // The stored value, or else a new random one of `bytes` bytes, as hex digits, which is stored from now on. Empty
    // when it cannot be stored: files locked with it could never be opened again.
    static QString GetOrMake(const QString& key, int bytes = 32);
};

}  // namespace engine
