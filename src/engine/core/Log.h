#pragma once
#include <QObject>
#include <QString>
#include <exception>

namespace engine {

// Who an error line speaks of: the object's class and its path of names from the root.
QString NameOf(const QObject* object);

// One line for the log. Never pass bodies of replies, keys or passwords.
void LogError(const QString& text);
void LogError(const QObject* object, const QString& text);
// The same text is logged once in a run: for missing templates, children and resources.
void LogOnce(const QString& text);

// Runs a hook or callback of somebody else: what it throws is logged with the object's name and goes no further.
template <class F>
bool Guard(const QObject* object, const char* what, F&& hook) {
    try {
        hook();
        return true;
    } catch (const std::exception& e) {
        LogError(object, QStringLiteral("%1: %2").arg(QLatin1String(what), QString::fromUtf8(e.what())));
    } catch (...) {
        LogError(object, QStringLiteral("%1: unknown error").arg(QLatin1String(what)));
    }
    return false;
}

}  // namespace engine
