#pragma once
#include "engine/platform/Preference.h"

namespace house {

enum class AddUpType { TypeSetting = 5 };  // walls are drawn

// Notes on the device that something was done, and when.
struct AddUpInfo {
    AddUpType type{};
    QString operate_time;  // milliseconds since 1970
    std::optional<QString> para;
};
BOOST_DESCRIBE_STRUCT(AddUpInfo, (), (type, operate_time, para))

void SaveAddUp(AddUpType type);

}  // namespace house
