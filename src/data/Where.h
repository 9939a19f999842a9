#pragma once
#include "data/Beside.h"
#include "data/Category.h"
#include "data/SqlMgr.h"

namespace data {

// The conditions of a query on one table, each with its values to bind. A failure is logged and gives an empty result.
//
//     Where where;
//     if (down != -1) where.Add("_is_down = ?", {down});
//     const auto rows = where.Read<TScene>("created_at desc", 30);
//     const auto ids = where.Ids<TProduct>("created_at desc");  // for long lists: runs on a worker thread
class Where {
 public:
    void Add(const QByteArray& condition, const QVariantList& values = {}) {
        _conditions << QString::fromUtf8(condition);
        _values += values;
    }

    // Adds the condition that `column` has the id of a row that `rows` finds.
    template <class Row>
    void AddIn(const char* column, const Where& rows) {
        _conditions << QStringLiteral("%1 in (select id from %2 where %3)")
                           .arg(QLatin1String(column), QLatin1String(TableOf<Row>().name),
                                rows._conditions.join(u" and "));
        _values += rows._values;
    }

    template <class Row>
    std::vector<Row> Read(const QString& order = {}, int limit = -1) const {
        try {
            return SqlMgr::Instance().QueryList<Row>(Text<Row>("*", order), With(limit));
        } catch (const SqlError& error) {
            engine::LogError(QString::fromUtf8(error.what()));
            return {};
        }
    }

    template <class Row>
    engine::Async<QStringList> Ids(const QString& order = {}, int limit = -1) const {
        return Beside([sql = Text<Row>("id", order), values = With(limit)](Connection& connection) {
            return QueryIds(connection, sql, values);
        });
    }

 private:
    QVariantList With(int limit) const {
        QVariantList values = _values;
        return values << limit;
    }
    template <class Row>
    QString Text(const char* what, const QString& order) const {
        return QStringLiteral("select %1 from %2 where %3%4 limit ?")
            .arg(QLatin1String(what), QLatin1String(TableOf<Row>().name), _conditions.join(u" and "),
                 order.isEmpty() ? order : QStringLiteral(" order by ") + order);
    }
    QStringList _conditions{QStringLiteral("1")};
    QVariantList _values;
};

// A condition on stones of several brands: leaves out the catalogues that are locked on this device, and those of
// brands that are unknown here.
inline constexpr const char* kNotLocked =
    "enter_id in (select '0' union all select id from TEnterprise where is_encrypted <> 1)";

// A condition on stones: one of their categories, as in ",5,7,", has a name that contains the word. The word must be
// bound twice.
inline const QByteArray kCategoryNamed =
    "(category_id in (select id from TProductCategory where contains(name, ?)) or (instr(category_id, ',') > 0 and "
    "exists (select 1 from TProductCategory c where contains(c.name, ?) and " +
    IsOf(QStringLiteral("c.id")) + ")))";

// A condition on rooms: only those of the public library. This leaves out the rooms that a company shows behind its
// password, those of an account, and those of the tutorial.
inline constexpr const char* kPublicRoom = "is_public = 1 and belong_id = 1";

}  // namespace data
