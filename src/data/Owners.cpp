/*
 * Adds an account to the owner list of rooms or takes it out, and has a room deleted once nobody
 * is left in it. Both tasks edit the comma-separated text of TScene._owner inside ChangeOwn;
 * leaving then goes on to Delete with the rooms that lost their last owner.
 */
#include "data/Owners.h"

#include "data/Delete.h"
#include "data/SqlMgr.h"
#include "util/Util.h"

using engine::Task;

namespace data {

namespace {

void SetOwners(const TScene& room, const QStringList& owners) {
    SqlMgr::Instance().Execute(QStringLiteral("update TScene set _owner = ? where id = ?"),
                               {owners.join(u','), room.id});
}

}  // namespace

Task JoinOwners(QObject* owner, QStringList rooms, QString account) {
    co_await ChangeOwn(owner, rooms, [account](const QStringList& few) {
        for (const QString& id : few) {
            const auto room = SqlMgr::Instance().GetHouseSceneById(id);
            // Joining twice changes nothing. Empty parts are skipped, so that an empty list
            // becomes "7" and not ",7".
            if (room && !IsAmong(room->_owner, account))
                SetOwners(*room, room->_owner.split(u',', Qt::SkipEmptyParts) << account);
        }
    });
}

Task LeaveOwners(QObject* owner, QStringList rooms, QString account) {
    QStringList last;
    co_await ChangeOwn(owner, rooms, [account, &last](const QStringList& few) {
        for (const QString& id : few) {
            const auto room = SqlMgr::Instance().GetHouseSceneById(id);
            QStringList others = room ? room->_owner.split(u',') : QStringList();
            others.removeAll(account);
            // If 7 leaves "7,9", "9" is written. If the list is just "7", the row keeps it for
            // now, because forget finds the row by that very value. An id without a row counts as
            // last too.
            others.isEmpty() ? void(last << id) : SetOwners(*room, others);
        }
    });
    const auto forget = [owner, account](QStringList some) {
        return ChangeOwn(owner, some, [account](const QStringList& few) {
            for (const QString& id : few)  // keeps a room that another account has got meanwhile
                SqlMgr::Instance().Execute(QStringLiteral("delete from TScene where id = ? and _owner = ?"),
                                           {id, account});
        });
    };
    co_await Delete(owner, last, forget, util::Util::ScenePath());
}

}  // namespace data
