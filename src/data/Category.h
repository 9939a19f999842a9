#pragma once
#include <QSet>
#include <QString>

#include "engine/core/Task.h"

// The categories of a stone, as in "5" or ",5,7,". The application knows the ones named here; the user's own products
// may have them, too.
namespace data {

inline const QString kLuxury = QStringLiteral("2"), kPaintings = QStringLiteral("3"), kMarble = QStringLiteral("5"),
                     kGranite = QStringLiteral("12");

inline bool Is(const QString& categories, const QString& category) {
    return QString(u',' + categories + u',').contains(u',' + category + u',');
}

// `isOwn`: a product of the user's own. These have the name of their category there, and a name may be "3".
inline bool IsPainting(const QString& categories, bool isOwn) {
    return isOwn ? categories.contains(u"山水画") : Is(categories, kPaintings);
}

// Is() as an SQL condition on rows of TProduct. Without a category, its id is a value to bind.
inline QByteArray IsOf(const QString& category = QStringLiteral("?"), const char* row = "TProduct") {
    return QStringLiteral("ifnull(instr(',' || %1.category_id || ',', ',' || %2 || ','), 0) > 0")
        .arg(QLatin1String(row), category)
        .toUtf8();
}

engine::Async<QSet<QString>> UsedCategories();  // categories in which the platform has a stone

}  // namespace data
