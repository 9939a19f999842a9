#pragma once
#include <QVector3D>

#include "engine/core/Record.h"

// Vectors in saved designs: readers take x, y and z; the lengths and the direction go with them for other programs.
namespace engine {

template <>
inline bool FromJson<QVector3D>(const QJsonValue& json, QVector3D& out) {
    if (!json.isObject()) return false;
    const auto number = [&](QLatin1String key) { return float(json[key].toDouble()); };
    out = {number(QLatin1String("x")), number(QLatin1String("y")), number(QLatin1String("z"))};
    return true;
}

template <>
inline QJsonValue ToJson<QVector3D>(const QVector3D& v) {
    const auto write = [](QVector3D v) {
        return QJsonObject{{QStringLiteral("x"), v.x()},
                           {QStringLiteral("y"), v.y()},
                           {QStringLiteral("z"), v.z()},
                           {QStringLiteral("magnitude"), v.length()},
                           {QStringLiteral("sqrMagnitude"), v.lengthSquared()}};
    };
    QJsonObject json = write(v);
    if (const QVector3D unit = v.normalized(); unit != v) json[QStringLiteral("normalized")] = write(unit);
    return json;
}

}  // namespace engine
