#include "data/BuiltIn.h"

#include <QFile>

#include "engine/core/Log.h"

namespace data {

QByteArray BuiltInText(const QString& name) {
    for (const char* place : {"builtin:", ":/"}) {
        QFile file(QLatin1String(place) + name);
        if (file.open(QIODevice::ReadOnly)) return file.readAll();
    }
    engine::LogError(QStringLiteral("there is no text %1").arg(name));
    return {};
}

}  // namespace data
