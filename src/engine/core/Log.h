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

// The error that is being handled, in words. In a catch (...) block.
QString CaughtError();

// Runs a hook or callback of somebody else: what it throws is logged with the object's name and goes no further.
// `log` is LogOnce for what runs in every frame.
template <class F>
bool Guard(const QObject* object, const char* what, F&& hook, void (*log)(const QString&) = LogError) {
    try {
        hook();
        return true;
    } catch (...) {
        log(QStringLiteral("%1: %2: %3").arg(NameOf(object), QLatin1String(what), CaughtError()));
        return false;
    }
}

}  // namespace engine
