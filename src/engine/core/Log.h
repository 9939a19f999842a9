#pragma once
#include <QObject>
#include <QString>
#include <exception>

namespace engine {

// The name of an object in log lines: its class and its path of names from the root.
QString NameOf(const QObject* object);

// Writes one line into the log. Never pass bodies of replies, keys or passwords.
void LogError(const QString& text);
void LogError(const QObject* object, const QString& text);
// Logs the same text only once in a run: for missing templates, children and resources.
void LogOnce(const QString& text);

// Describes the error that is being handled. Call it in a catch (...) block.
QString CaughtError();

// Runs a hook or callback of other code. An error in it is logged with the object's name and goes no further. Pass
// LogOnce as `log` for hooks that run in every frame.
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
