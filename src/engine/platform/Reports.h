#pragma once
#include <QString>
#include <QVariantMap>

namespace engine {

// Reports what the user does, for the maker's statistics. On the desktop the reports are lines of a file. Nothing is
// kept or sent before Start, which waits for the user's consent.
class Analytics {
 public:
    static void Start(const QString& key, const QString& channel);
    static void Stop();
    static void PageBegin(const QString& page);
    static void PageEnd(const QString& page);
    static void Event(const QString& id, const QString& label = {}, const QVariantMap& parameters = {});
    static QString File();
};

// Writes down where the application crashed, from Start on, which waits for the user's consent.
class CrashReports {
 public:
    static void Start(const QString& applicationId);
    static QString File();
};

}  // namespace engine
