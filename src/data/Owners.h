#pragma once
#include <QStringList>

#include "engine/core/Task.h"

namespace data {

// A room that was made to order is there for each colleague who has it: TScene._owner lists their accounts, and it goes
// with the last of them.
inline constexpr const char* kAmongOwners = "instr(',' || _owner || ',', ',' || ? || ',') > 0";

inline bool IsAmong(const QString& owners, const QString& account) {
    return owners.split(u',').contains(account);
}

engine::Task JoinOwners(QObject* owner, QStringList rooms, QString account);
engine::Task LeaveOwners(QObject* owner, QStringList rooms, QString account);

}  // namespace data
