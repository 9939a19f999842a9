/*
 * Converts between clock times, Unix times and texts; the methods share no state.
 */
#include "util/TimeUtil.h"

namespace util {

qint64 TimeUtil::GetTimeStamp(bool tenBits) {
    const qint64 now = QDateTime::currentMSecsSinceEpoch();
    // Rounds to the nearest second, so the result can lie ahead of the clock: 1600 ms gives 2.
    return tenBits ? qint64(std::nearbyint(double(now) / 1000)) : now;
}

QDateTime TimeUtil::UnixTimestampToDateTime(qint64 timestamp) {
    return QDateTime::fromSecsSinceEpoch(timestamp);
}

int TimeUtil::DateTimeToUnixTimestamp(const QDateTime& dateTime) {
    // The clock's reading is kept and its zone dropped: 08:00 at UTC+8 gives the number of 08:00
    // UTC, 28800 more than the real Unix time.
    return int(std::nearbyint(double(QDateTime(dateTime.date(), dateTime.time(), Qt::UTC).toMSecsSinceEpoch()) / 1000));
}

int TimeUtil::DateTimeToUnixTimestamp2(const QString& text) {
    const QDateTime time = QDateTime::fromString(text, QStringLiteral("yyyy-MM-dd HH:mm:ss"));
    return time.isValid() ? DateTimeToUnixTimestamp(time) : 0;
}

QString TimeUtil::FormatTime(qint64 milliseconds) {
    const qint64 seconds = milliseconds / 1000;
    // Hours are not split off: 3600000 ms gives "60:00".
    return QStringLiteral("%1:%2").arg(seconds / 60).arg(seconds % 60, 2, 10, QChar(u'0'));
}

QString TimeUtil::GetTime2(const QString& timestamp) {
    bool ok = false;
    const qint64 number = timestamp.toLongLong(&ok);
    if (!ok) return {};
    const qint64 milliseconds = timestamp.size() == 13 ? number : number * 1000;
    // The fixed offset makes the date independent of the device's own time zone.
    return QDateTime::fromMSecsSinceEpoch(milliseconds, Qt::OffsetFromUTC, 8 * 3600)
        .toString(QStringLiteral("yyyy-MM-dd"));
}

}  // namespace util
