#include "data/Hearts.h"

#include <QSet>

namespace data {

namespace {

void Mark(Connection& connection, const QByteArray& table, const QStringList& ids, int heart) {
    const QByteArray change = "update " + table + " set _is_collect = " + QByteArray::number(heart) + " where id = ?";
    ForEach(connection, ids, {change.constData()});
}

}  // namespace

engine::Async<bool> SetHearts(const Table& table, const QStringList& before, const QStringList& now) {
    return Beside([name = table.name, before, now](Connection& connection) {
        const QSet<QString> were(before.begin(), before.end()), are(now.begin(), now.end());
        Mark(connection, name, (were - are).values(), 0);
        Mark(connection, name, (are - were).values(), 1);
        return were != are;
    });
}

engine::Async<bool> ForgetHearts() {
    return Beside([](Connection& connection) {
        for (const Table* table : {&TableOf<TProduct>(), &TableOf<TScene>()}) {
            const QString marked = QStringLiteral("select id from %1 where _is_collect = 1").arg(QLatin1String(table->name));
            Mark(connection, table->name, QueryIds(connection, marked), 0);
        }
        return true;
    });
}

}  // namespace data
