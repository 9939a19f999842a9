#pragma once
#include "data/SceneRows.h"

namespace data {

// What a row asks for when its downloaded package is out of date. The download queues implement it and bind themselves:
// context.BindValue<data::IPackageQueue>(…).
class IPackageQueue {
 public:
    virtual ~IPackageQueue() = default;
    virtual void Queue(const TScene& scene) = 0;
    virtual void Queue(const TArTemplate& ar) = 0;
};

}  // namespace data
