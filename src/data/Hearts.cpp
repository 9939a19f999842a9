/*
 * Writes the favourite marks into the rows on the device. Both public functions hand their change
 * to InTurn, which passes it to Beside only after the change before it has finished, and the
 * caller gets a result that finishes with its own change.
 */
#include "data/Hearts.h"

#include <QSet>

namespace data {

namespace {

void Mark(Connection& connection, const QByteArray& table, const QStringList& ids, int heart) {
    const QByteArray change = "update " + table + " set _is_collect = " + QByteArray::number(heart) + " where id = ?";
    ForEach(connection, ids, {change.constData()});
}

// Runs the changes one after the other, so that favourites that have just come are also removed when the user signs
// out.
engine::Async<bool> InTurn(std::function<bool(Connection&)> change) {
    static engine::Async<bool> last = [] {
        const engine::Async<bool> none;
        none.Finish(true);
        return none;
    }();
    const engine::Async<bool> done;
    // `done` replaces `last` before the wait begins, so the next caller queues behind this change.
    // The first caller finds a finished `last` and has nothing to wait for.
    std::exchange(last, done).Then([change = std::move(change), done](bool) {
        Beside(change).Then([done](bool changed) { done.Finish(changed); });
    });
    return done;
}

}  // namespace

engine::Async<bool> SetHearts(const Table& table, const QStringList& before, const QStringList& now) {
    return InTurn([name = table.name, before, now](Connection& connection) {
        // From a, b to b, c: a gets 0, c gets 1, b is not written, and the result is true.
        const QSet<QString> were(before.begin(), before.end()), are(now.begin(), now.end());
        Mark(connection, name, (were - are).values(), 0);
        Mark(connection, name, (are - were).values(), 1);
        return were != are;
    });
}

engine::Async<bool> ForgetHearts() {
    return InTurn([](Connection& connection) {
        for (const Table* table :
             {&TableOf<TProduct>(), &TableOf<TScene>(), &TableOf<TPave>(), &TableOf<TWaveGuide>()}) {
            const QString marked =
                QStringLiteral("select id from %1 where _is_collect = 1").arg(QLatin1String(table->name));
            Mark(connection, table->name, QueryIds(connection, marked), 0);
        }
        return true;
    });
}

}  // namespace data
