#pragma once
#include <QStringList>

#include "engine/core/Task.h"

namespace data {

// A room that was made to order may belong to several accounts on this device. TScene._owner lists them, and the room
// is deleted when the last of them leaves it.
inline constexpr const char* kAmongOwners = "instr(',' || _owner || ',', ',' || ? || ',') > 0";

inline bool IsAmong(const QString& owners, const QString& account) {
    return owners.split(u',').contains(account);
}

engine::Task JoinOwners(QObject* owner, QStringList rooms, QString account);
engine::Task LeaveOwners(QObject* owner, QStringList rooms, QString account);

}  // namespace data
