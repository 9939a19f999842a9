/*
 * Keeps two JSON objects in the settings folder: the plain preferences, and a protected one
 * encrypted under a key file. Each lives in a static Store, reached through Open or OpenProtected,
 * so that a changed folder is noticed. Plain changes stay in memory until a queued Flush writes
 * them; protected ones are written at once, in two copies. A file that cannot be read now leaves
 * the store's path empty, which blocks writing, while a damaged one is put aside and the store
 * starts empty.
 */
#include "engine/platform/Preferences.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <QCoreApplication>
#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>

#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"

namespace engine {

namespace {

// The file is there but cannot be read now: a phone that is still locked, or no free file handle.
struct Unreadable {};

// Empty when there is no such file.
QByteArray Load(const QString& path) {
    QFile file(path);
    if (!file.exists()) return {};
    if (!file.open(QIODevice::ReadOnly)) throw Unreadable{};
    const QByteArray bytes = file.readAll();
    // A read that breaks off must not pass for a short file, which would be put aside as damaged.
    if (file.error() != QFile::NoError) throw Unreadable{};
    return bytes;
}

bool Save(const QString& path, const QByteArray& bytes) {
    return WriteWhole(path, bytes, true);
}

// The files that unlock others are kept twice, and written one after the other: one of the two is always whole.
QString Second(const QString& path) {
    return path + QStringLiteral(".copy");
}
bool SaveTwice(const QString& path, const QByteArray& bytes) {
    // The copy is touched only after the first file was written, so a failure there leaves the old
    // copy as it was.
    return Save(path, bytes) && Save(Second(path), bytes);
}
// Brings both files to content that has just proved good; a file that already matches is not
// written.
void Mend(const QString& path, const QByteArray& bytes) {
    for (const QString& file : {path, Second(path)}) {
        if (Load(file) != bytes) Save(file, bytes);
    }
}

QString Folder() {
    return Device::PersistentPath() + QStringLiteral("/settings");
}

void KeepDamaged(const QString& path) {
    if (QFile::exists(path))
        LogError(QStringLiteral("%1 is damaged and starts anew; the old one is %2").arg(path, PutAside(path)));
}

QJsonDocument Parse(const QByteArray& bytes) {
    return QJsonDocument::fromJson(bytes);
}

// One JSON object in a file, read anew when the application's folder changes (tests).
struct Store {
    QString path;  // empty until the file has been read: nothing is written before
    QJsonObject values;
    QString told;  // the file of which the log has said that it cannot be read
    bool isUnsaved = false;

    ~Store() { SaveAll(); }
    void SaveAll() {
        // The flag falls before the write, so a Flush still in the queue finds nothing to do.
        // After a failed write the next change sets it again.
        if (!std::exchange(isUnsaved, false)) return;
        if (path.isEmpty() || !Save(path, QJsonDocument(values).toJson(QJsonDocument::Compact)))
            LogError(QStringLiteral("the preferences cannot be written: %1").arg(path));
    }
    void Open(const QString& at, const std::function<QJsonDocument(const QString&)>& read) {
        if (path == at) return;
        // Changes not yet written belong to the old folder, so they go out before path changes.
        SaveAll();
        values = {};
        // If read throws, path stays empty: the next call tries again, and SaveAll cannot write a
        // nearly empty object over the unread file.
        path.clear();
        try {
            const QJsonDocument document = read(at);
            // A missing file comes here too, as an empty document, but KeepDamaged acts only on a
            // file that exists.
            if (!document.isObject()) KeepDamaged(at);
            values = document.object();
            path = at;
        } catch (const Unreadable&) {
            if (std::exchange(told, at) != at) LogError(QStringLiteral("%1 cannot be read now").arg(at));
        }
    }
};

Store& Open() {
    static Store store;
    store.Open(Folder() + QStringLiteral("/preferences.json"), [](const QString& at) { return Parse(Load(at)); });
    return store;
}

// A missing slot or key gives Undefined, which toInt and toString turn into the caller's default.
QJsonValue Read(const char* kind, const QString& key) {
    return Open().values.value(QLatin1String(kind)).toObject().value(key);
}

void SaveSoon(Store& store) {
    // Only the first change after a write queues a Flush, so ten changes in a row make one write.
    if (std::exchange(store.isUnsaved, true)) return;
    QMetaObject::invokeMethod(QCoreApplication::instance(), &Preferences::Flush, Qt::QueuedConnection);
}

void Write(const char* kind, const QString& key, const QJsonValue& value) {
    Store& store = Open();
    // This is a copy of the slot, so it has to be put back after the change.
    QJsonObject slot = store.values.value(QLatin1String(kind)).toObject();
    if (value.isUndefined())
        slot.remove(key);
    else
        slot[key] = value;
    store.values[QLatin1String(kind)] = slot;
    SaveSoon(store);
}

// AES-256-GCM: 12 bytes nonce, 16 bytes tag, text.
QByteArray Crypt(const QByteArray& key, const QByteArray& in, bool encrypt) {
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Input below 28 bytes has no room for nonce and tag. Encrypting 10 bytes gives 38.
    if (key.isEmpty() || (!encrypt && in.size() < 28)) return {};
    QByteArray nonce = encrypt ? QByteArray(12, 0) : in.left(12);
    QByteArray tag = encrypt ? QByteArray(16, 0) : in.mid(12, 16);
    const QByteArray body = encrypt ? in : in.mid(28);
    if (encrypt) RAND_bytes(reinterpret_cast<uchar*>(nonce.data()), 12);
    const auto bytes = [](const QByteArray& b) { return reinterpret_cast<const uchar*>(b.constData()); };
    QByteArray out(body.size(), 0);
    int length = 0, rest = 0;
    if (!EVP_CipherInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, bytes(key), bytes(nonce), encrypt)) return {};
    EVP_CipherUpdate(context.get(), reinterpret_cast<uchar*>(out.data()), &length, bytes(body), int(body.size()));
    // The final step compares the tag, so it must be set before; a wrong key or a changed byte
    // then gives an empty result.
    if (!encrypt) EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, 16, tag.data());
    if (EVP_CipherFinal_ex(context.get(), reinterpret_cast<uchar*>(out.data()) + length, &rest) != 1) return {};
    if (encrypt) EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, 16, tag.data());
    return encrypt ? nonce + tag + out : out;
}

QByteArray RandomBytes(int count) {
    QByteArray bytes(count, 0);
    if (RAND_bytes(reinterpret_cast<uchar*>(bytes.data()), count) != 1) qFatal("no random numbers on this device");
    return bytes;
}

QString KeyPath() {
    return Folder() + QStringLiteral("/device.key");
}

// The device's own key, made on first use. Empty when there is none and a new one cannot be kept.
QByteArray DeviceKey() {
    // Load throws when a key exists but cannot be read now. Going on to make a new key would lock
    // out what the old one encrypted.
    for (const QString& path : {KeyPath(), Second(KeyPath())}) {
        const QByteArray key = Load(path);
        if (key.size() == 32) return key;
    }
    for (const QString& path : {KeyPath(), Second(KeyPath())}) KeepDamaged(path);
    const QByteArray key = RandomBytes(32);
    return SaveTwice(KeyPath(), key) ? key : QByteArray();
}

// Reads the first of the two copies that one of the device's keys opens.
QJsonDocument ReadProtected(const QString& at) {
    for (const QString& path : {at, Second(at)}) {
        const QByteArray bytes = Load(path);
        if (bytes.isEmpty()) continue;
        // Up to four pairs of file and key are tried, so one good copy of each is enough.
        for (const QString& key : {KeyPath(), Second(KeyPath())}) {
            const QByteArray known = Load(key);
            const QJsonDocument document = known.size() == 32 ? Parse(Crypt(known, bytes, false)) : QJsonDocument();
            if (!document.isObject()) continue;
            Mend(at, bytes);
            Mend(KeyPath(), known);
            return document;
        }
    }
    // Only the second copy is put aside here; the empty document makes Store::Open do the same
    // with the first.
    KeepDamaged(Second(at));
    return {};
}

Store& OpenProtected() {
    static Store store;
    store.Open(Folder() + QStringLiteral("/protected"), ReadProtected);
    return store;
}

}  // namespace

int Preferences::GetInt(const QString& key, int missing) {
    return Read("int", key).toInt(missing);
}
void Preferences::SetInt(const QString& key, int value) {
    Write("int", key, value);
}
QString Preferences::GetString(const QString& key, const QString& missing) {
    return Read("text", key).toString(missing);
}
void Preferences::SetString(const QString& key, const QString& value) {
    Write("text", key, value);
}

void Preferences::Delete(const QString& key) {
    for (const char* kind : {"int", "text"}) {
        // A kind without the key is passed over, so deleting a missing key causes no write.
        if (!Read(kind, key).isUndefined()) Write(kind, key, QJsonValue(QJsonValue::Undefined));
    }
}

void Preferences::DeleteAll() {
    Store& store = Open();
    store.values = {};
    SaveSoon(store);
}

void Preferences::Flush() {
    Open().SaveAll();
}

QString ProtectedStore::Get(const QString& key) {
    return OpenProtected().values.value(key).toString();
}

bool ProtectedStore::Set(const QString& key, const QString& value) {
    Store& store = OpenProtected();
    if (value.isEmpty())
        store.values.remove(key);
    else
        store.values[key] = value;
    try {
        // An empty path means that the file could not be read; the text then stays empty and
        // nothing is written.
        const QByteArray text =
            store.path.isEmpty() ? QByteArray()
                                 : Crypt(DeviceKey(), QJsonDocument(store.values).toJson(QJsonDocument::Compact), true);
        if (!text.isEmpty() && SaveTwice(store.path, text)) return true;
    } catch (const Unreadable&) {
    }
    LogError(QStringLiteral("the protected store cannot be written to %1").arg(Folder()));
    return false;
}

QString ProtectedStore::GetOrMake(const QString& key, int bytes) {
    const QString known = Get(key);
    if (!known.isEmpty()) return known;
    const QString made = QString::fromLatin1(RandomBytes(bytes).toHex());
    if (Set(key, made)) return made;
    // A failed Set leaves the value in memory, where the next Get would find a key that is not on
    // disk.
    OpenProtected().values.remove(key);
    return {};
}

}  // namespace engine
