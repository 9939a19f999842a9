#include "data/CopyRows.h"

#include "data/SqliMode.h"

namespace data {

QStringList ColumnsOf(Connection& connection, const QString& table) {
    const qsizetype dot = table.indexOf(u'.') + 1;
    QStringList names;
    for (const SqliMode& column :
         connection.Query<SqliMode>(QStringLiteral("pragma %1table_info(%2)").arg(table.left(dot), table.mid(dot))))
        names << column.name;
    return names;
}

void AddTableColumn(Connection& connection, const QString& table, const QString& column, const QString& type) {
    if (!ColumnsOf(connection, table).contains(column))
        connection.Execute(QStringLiteral("alter table %1 add column \"%2\" %3").arg(table, column, type));
}

QString CopyRows(Connection& connection, const Table& table, const QString& from, const QString& into) {
    const QStringList there = ColumnsOf(connection, from), here = ColumnsOf(connection, into);
    QStringList names, values;
    for (const Column& column : table.columns) {
        const QString name = QString::fromLatin1(column.name), quoted = u'"' + name + u'"';
        if (!here.contains(name)) continue;
        names << quoted;
        const bool number = column.kind != Column::Text && column.kind != Column::OptionalInt;
        values << (there.contains(name) ? quoted : number ? QStringLiteral("0") : QStringLiteral("null"));
    }
    return QStringLiteral("insert or ignore into %1 (%2) select %3 from %4")
        .arg(into, names.join(u','), values.join(u','), from);
}

}  // namespace data
