#pragma once
#include "engine/core/Inject.h"
#include "engine/platform/Preference.h"

namespace models {

// Values that this device remembers, whoever uses it:  engine::Inject<models::IDeviceModel> _device;
struct IDeviceModel : engine::SelfBound {
    const engine::Preference<int> GuidCount{"guid count"};  // how often the introduction was closed
    const engine::Preference<int> AdvertShown{"home advert shown"};
    const engine::Preference<int> SplitGuide{"SplitGuide"};  // 1: the guide of the split mode is not shown again
};

}  // namespace models
