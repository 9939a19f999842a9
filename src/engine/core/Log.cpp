/*
 * Describes objects and caught errors as text, and writes log lines through qWarning; the other
 * two loggers both end in the one-argument LogError.
 */
#include "engine/core/Log.h"

#include <QMutex>
#include <QSet>

namespace engine {

QString NameOf(const QObject* object) {
    if (!object) return QStringLiteral("(destroyed)");
    QString path;
    for (const QObject* o = object; o; o = o->parent()) {
        // Each name goes in front, so the root comes first; unnamed ancestors are skipped: "ok"
        // below "menu" gives "menu/ok".
        if (!o->objectName().isEmpty()) path = path.isEmpty() ? o->objectName() : o->objectName() + u'/' + path;
    }
    const QString type = QString::fromLatin1(object->metaObject()->className());
    return path.isEmpty() ? type : type + QStringLiteral(" \"") + path + u'"';
}

void LogError(const QString& text) {
    qWarning().noquote() << text;
}

void LogError(const QObject* object, const QString& text) {
    LogError(NameOf(object) + QStringLiteral(": ") + text);
}

QString CaughtError() {
    try {
        // Throws the current exception again to find its type; outside a catch block this would
        // end the program.
        throw;
    } catch (const std::exception& e) {
        return QString::fromUtf8(e.what());
    } catch (...) {
        return QStringLiteral("unknown error");
    }
}

void LogOnce(const QString& text) {
    static QMutex mutex;  // workers log, too
    static QSet<QString> seen;
    {
        // Held only for the set, so a message handler that itself calls LogOnce does not deadlock.
        const QMutexLocker lock(&mutex);
        if (seen.contains(text)) return;
        seen.insert(text);
    }
    LogError(text);
}

}  // namespace engine
