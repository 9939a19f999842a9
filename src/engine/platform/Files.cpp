#include "engine/platform/Files.h"

#include <QDir>

namespace engine {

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
