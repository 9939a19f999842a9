#include "data/Beside.h"

#include <QThread>

namespace data {

namespace {

struct Id {
    QString id;
};
BOOST_DESCRIBE_STRUCT(Id, (), (id))

}  // namespace

void ForEach(Connection& connection, const QStringList& ids, std::initializer_list<const char*> changes) {
    constexpr qsizetype kPiece = 200;
    for (qsizetype begin = 0; begin < ids.size(); begin += kPiece) {
        if (begin > 0) QThread::msleep(3);  // else the main thread finds no moment in which it can write
        Transaction piece(connection);
        for (const QString& id : ids.mid(begin, kPiece))
            for (const char* change : changes) connection.Execute(QString::fromLatin1(change), {id});
        piece.Commit();
    }
}

QStringList QueryIds(Connection& connection, const QString& sql, const QVariantList& values) {
    QStringList ids;
    for (Id& row : connection.Query<Id>(sql, values)) ids << std::move(row.id);
    return ids;
}

}  // namespace data
