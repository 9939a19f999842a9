#pragma once
#include <QByteArray>

namespace util {

// Protected pictures are kept enciphered, as the file server delivers them. Safe on any thread.
struct DesForImage {
    // The PNG or JPEG file; empty when the bytes do not decipher.
    static QByteArray DesDecodeFile(const QByteArray& bytes);
    static QByteArray DesEncodeFile(const QByteArray& picture);
};

}  // namespace util
