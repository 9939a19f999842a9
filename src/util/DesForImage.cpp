/*
 * Enciphers and deciphers picture files with one routine, where a flag gives the direction. Key
 * and starting vector both come from a hash of the configured password. Files written under one
 * password therefore cannot be read under another.
 */
#include "util/DesForImage.h"

#include <openssl/evp.h>

#include <QCryptographicHash>
#include <memory>

#include "util/AppConst.h"

namespace util {

namespace {

QByteArray Crypt(const QByteArray& in, bool encrypt) {
    if (in.isEmpty()) return {};
    // SHA-1 gives 20 bytes: 0 to 7 are the key, 8 to 15 the vector, and the last 4 go unused.
    const QByteArray digest = QCryptographicHash::hash(AppConst::ResPassward(), QCryptographicHash::Sha1);
    // The files are in single DES, which the library no longer offers: three steps with one key are the same.
    const QByteArray key = digest.left(8).repeated(3), vector = digest.mid(8, 8);
    const auto bytes = [](const QByteArray& b) { return reinterpret_cast<const uchar*>(b.constData()); };

    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Padding adds 1 to 8 bytes when enciphering: 16 bytes become 24.
    QByteArray out(in.size() + 8, Qt::Uninitialized);
    const auto at = reinterpret_cast<uchar*>(out.data());
    int length = 0, rest = 0;
    if (EVP_CipherInit_ex(context.get(), EVP_des_ede3_cbc(), nullptr, bytes(key), bytes(vector), encrypt) != 1 ||
        EVP_CipherUpdate(context.get(), at, &length, bytes(in), int(in.size())) != 1 ||
        EVP_CipherFinal_ex(context.get(), at + length, &rest) != 1) {
        // Deciphering also ends here when the length is no multiple of 8 or the padding is wrong.
        return {};
    }
    out.resize(length + rest);
    return out;
}

}  // namespace

QByteArray DesForImage::DesDecodeFile(const QByteArray& bytes) {
    return Crypt(bytes, false);
}
QByteArray DesForImage::DesEncodeFile(const QByteArray& picture) {
    return Crypt(picture, true);
}

}  // namespace util
