#pragma once
#include "engine/scene/Node.h"

namespace engine {

// Shows six pictures as the sides of a cube around the eye, from -1 to 1.
class Sky {
 public:
    const Node* Update(const MaterialPtr& pictures);

 private:
    std::unique_ptr<Node> _cube;
    MaterialPtr _pictures;
    quint64 _revision = 0;
};

}  // namespace engine
