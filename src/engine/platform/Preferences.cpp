#include "engine/platform/Preferences.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <QDir>
#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>
#include <QSaveFile>

#include "engine/core/Log.h"
#include "engine/platform/Device.h"

namespace engine {

namespace {

constexpr auto kOwnerOnly = QFile::ReadOwner | QFile::WriteOwner;

QByteArray Load(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

bool Save(const QString& path, const QByteArray& bytes) {
    QDir().mkpath(QFileInfo(path).path());
    QSaveFile file(path);
    // Readable by the user alone from its first byte on.
    if (!file.open(QIODevice::WriteOnly) || !file.setPermissions(kOwnerOnly)) return false;
    file.write(bytes);
    return file.commit();
}

QString Folder() { return Device::PersistentPath() + QStringLiteral("/settings"); }

// One JSON object in a file, read anew when the application's folder changes (tests).
struct Store {
    QString path;
    QJsonObject values;

    void Open(const QString& at, const std::function<QByteArray(QByteArray)>& decode) {
        if (path == at) return;
        path = at;
        const QByteArray bytes = Load(path);
        const QJsonDocument document = QJsonDocument::fromJson(bytes.isEmpty() ? "{}" : decode(bytes));
        if (!document.isObject()) LogError(QStringLiteral("%1 is damaged and starts anew").arg(path));
        values = document.object();
    }
};

Store& Open() {
    static Store store;
    store.Open(Folder() + QStringLiteral("/preferences.json"), [](QByteArray b) { return b; });
    return store;
}

QJsonValue Read(const char* kind, const QString& key) { return Open().values.value(QLatin1String(kind)).toObject().value(key); }

void Write(const char* kind, const QString& key, const QJsonValue& value) {
    Store& store = Open();
    QJsonObject slot = store.values.value(QLatin1String(kind)).toObject();
    if (value.isUndefined()) slot.remove(key); else slot[key] = value;
    store.values[QLatin1String(kind)] = slot;
    if (!Save(store.path, QJsonDocument(store.values).toJson(QJsonDocument::Compact))) {
        LogError(QStringLiteral("the preferences cannot be written to %1").arg(store.path));
    }
}

// AES-256-GCM: 12 bytes nonce, 16 bytes tag, text.
QByteArray Crypt(const QByteArray& key, const QByteArray& in, bool encrypt) {
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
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

// Empty when there is none and a new one cannot be kept.
QByteArray DeviceKey() {
    const QString path = Folder() + QStringLiteral("/device.key");
    QByteArray key = Load(path);
    if (key.size() != 32) {
        key = RandomBytes(32);
        if (!Save(path, key)) return {};
    }
    return key;
}

Store& OpenProtected() {
    static Store store;
    store.Open(Folder() + QStringLiteral("/protected"), [](const QByteArray& b) { return Crypt(DeviceKey(), b, false); });
    return store;
}

}  // namespace

int Preferences::GetInt(const QString& key, int missing) { return Read("int", key).toInt(missing); }
void Preferences::SetInt(const QString& key, int value) { Write("int", key, value); }
double Preferences::GetFloat(const QString& key, double missing) { return Read("float", key).toDouble(missing); }
void Preferences::SetFloat(const QString& key, double value) { Write("float", key, value); }
QString Preferences::GetString(const QString& key, const QString& missing) { return Read("text", key).toString(missing); }
void Preferences::SetString(const QString& key, const QString& value) { Write("text", key, value); }

void Preferences::Delete(const QString& key) {
    for (const char* kind : {"int", "float", "text"}) {
        if (!Read(kind, key).isUndefined()) Write(kind, key, QJsonValue(QJsonValue::Undefined));
    }
}

void Preferences::DeleteAll() {
    Open().values = {};
    Save(Open().path, "{}");
}

QString ProtectedStore::Get(const QString& key) { return OpenProtected().values.value(key).toString(); }

bool ProtectedStore::Set(const QString& key, const QString& value) {
    Store& store = OpenProtected();
    if (value.isEmpty()) store.values.remove(key); else store.values[key] = value;
    const QByteArray text = Crypt(DeviceKey(), QJsonDocument(store.values).toJson(QJsonDocument::Compact), true);
    if (!text.isEmpty() && Save(store.path, text)) return true;
    LogError(QStringLiteral("the protected store cannot be written to %1").arg(store.path));
    return false;
}

QString ProtectedStore::GetOrMake(const QString& key, int bytes) {
    const QString known = Get(key);
    if (!known.isEmpty()) return known;
    const QString made = QString::fromLatin1(RandomBytes(bytes).toHex());
    if (Set(key, made)) return made;
    OpenProtected().values.remove(key);
    return {};
}

}  // namespace engine
