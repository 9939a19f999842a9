#include "engine/platform/Files.h"

#include <QDir>
#include <QSaveFile>

namespace engine {

bool WriteWhole(const QString& path, const QByteArray& bytes, bool secret) {
    if (!QDir().mkpath(QFileInfo(path).path())) return false;
    QSaveFile file(path);
    // Without the flush, commit() takes an empty file for a whole one when the disk is full.
    return file.open(QIODevice::WriteOnly) && (!secret || file.setPermissions(QFile::ReadOwner | QFile::WriteOwner)) &&
           file.write(bytes) == bytes.size() && file.flush() && file.commit();
}

QString PutAside(const QString& path) {
    for (int i = 1;; ++i) {
        const QString aside = QStringLiteral("%1.aside%2").arg(path).arg(i);
        if (!QFile::exists(aside)) return QFile::rename(path, aside) ? aside : QString();
    }
}

QString CopyInto(const QString& folder, const QString& file) {
    const QFileInfo source(file);
    if (!source.isFile() || !QDir().mkpath(folder)) return {};
    const QString ending = source.suffix().isEmpty() ? QString() : u'.' + source.suffix();
    QString target = folder + u'/' + source.fileName();
    for (int i = 2; QFile::exists(target); ++i) {
        target = QStringLiteral("%1/%2 %3%4").arg(folder, source.completeBaseName()).arg(i).arg(ending);
    }
    return QFile::copy(file, target) ? target : QString();
}

}  // namespace engine
