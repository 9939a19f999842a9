/*
 * Joins parameters into one text and shortens an MD5 digest to 16 hex digits.
 */
#include "util/SignTools.h"

#include <QCryptographicHash>
#include <QStringList>

namespace util {

QString SignTools::GetParamSrc(const QMap<QString, QString>& parameters) {
    QStringList pairs;
    // QMap iterates by ascending key, so the order of insertion does not matter; values are not
    // percent-encoded.
    for (auto it = parameters.begin(); it != parameters.end(); ++it) pairs << it.key() + u'=' + it.value();
    return pairs.join(u'&');
}

QString SignTools::MD5Encrypt16(const QString& text) {
    const QByteArray digest = QCryptographicHash::hash(text.toUtf8(), QCryptographicHash::Md5);
    return QString::fromLatin1(digest.mid(4, 8).toHex().toUpper());
}

}  // namespace util
