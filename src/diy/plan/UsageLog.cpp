#include "diy/plan/UsageLog.h"

#include <QDateTime>

namespace house {

namespace {

struct UserAddUp { std::vector<AddUpInfo> logList; };
BOOST_DESCRIBE_STRUCT(UserAddUp, (), (logList))

}  // namespace

// A log that cannot be read stays as it is.
void SaveAddUp(AddUpType type) {
    const engine::Preference<QString> log{"UserAddUp"};
    auto entries = log().isEmpty() ? std::optional(UserAddUp{}) : engine::ParseJson<UserAddUp>(log());
    if (!entries) return;
    entries->logList.push_back({type, QString::number(QDateTime::currentMSecsSinceEpoch()), {}});
    log = engine::WriteJson(*entries);
}

}  // namespace house
