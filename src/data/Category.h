#pragma once
#include <QSet>
#include <QString>

#include "engine/core/Task.h"

// What a stone is: its categories, as in "5" or ",5,7,". These the application knows; the user's own products may have
// them, too.
namespace data {

inline const QString kLuxury = QStringLiteral("2"), kPaintings = QStringLiteral("3"), kMarble = QStringLiteral("5"),
                     kGranite = QStringLiteral("12");

inline bool Is(const QString& categories, const QString& category) {
    return QString(u',' + categories + u',').contains(u',' + category + u',');
}

// The user's own products have their category by its name, and that may be "3".
inline bool IsPainting(const QString& categories, bool isOwn) {
    return isOwn ? categories.contains(u"山水画") : Is(categories, kPaintings);
}

// The same as a condition on rows of TProduct; without a category it binds one.
inline QByteArray IsOf(const QString& category = QStringLiteral("?"), const char* row = "TProduct") {
    return QStringLiteral("ifnull(instr(',' || %1.category_id || ',', ',' || %2 || ','), 0) > 0")
        .arg(QLatin1String(row), category)
        .toUtf8();
}

engine::Async<QSet<QString>> UsedCategories();  // those in which the platform has a stone

}  // namespace data
