#pragma once

namespace engine {
class Context;
}

namespace net {

// Binds what this folder does for lower ones. Called once at the start.
void Register(engine::Context& context);

}  // namespace net
