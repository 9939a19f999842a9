#include "engine/platform/FilmCache.h"

#include <QCryptographicHash>
#include <QDir>
#include <QFileInfo>
#include <filesystem>

#include "engine/platform/Device.h"

namespace engine::FilmCache {

constexpr qint64 kRoom = 500 << 20;

QString File(const QUrl& address) {
    const QByteArray name = QCryptographicHash::hash(address.toEncoded(), QCryptographicHash::Sha1).toHex();
    // Some players tell the format by the file's ending.
    return QStringLiteral("%1/films/%2.%3")
        .arg(Device::CachePath(), QString::fromLatin1(name), QFileInfo(address.path()).suffix().left(8));
}

void Touch(const QString& file) {
    std::error_code ignored;
    std::filesystem::last_write_time(QFile::encodeName(file).toStdString(),
                                     std::filesystem::file_time_type::clock::now(), ignored);
}

bool Keep(QSaveFile& film) {
    // Without the flush, commit() takes an empty file for a whole one when the disk is full.
    if (!film.flush() || !film.commit()) return false;
    const QFileInfo kept(film.fileName());
    qint64 room = kRoom - kept.size();
    for (const QFileInfo& other : kept.dir().entryInfoList(QDir::Files, QDir::Time)) {
        if (other == kept) continue;
        room -= other.size();
        if (room < 0) QFile::remove(other.filePath());
    }
    return true;
}

}  // namespace engine::FilmCache
