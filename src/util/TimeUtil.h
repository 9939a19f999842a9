#pragma once
#include <QDateTime>

namespace util {

// Unix times are seconds unless said otherwise.
struct TimeUtil {
    static qint64 GetTimeStamp(bool tenBits);  // now; milliseconds unless tenBits
    static QDateTime UnixTimestampToDateTime(qint64 timestamp);
    // Takes the local date and time as if they were UTC.
    static int DateTimeToUnixTimestamp(const QDateTime& dateTime);
    static int DateTimeToUnixTimestamp2(const QString& text);  // "yyyy-MM-dd HH:mm:ss"; 0 for any other text
    static QString FormatTime(qint64 milliseconds);            // "1:05" minutes and seconds
    static QString GetTime2(const QString& timestamp);         // its date in China; 13 digits are milliseconds
};

}  // namespace util
