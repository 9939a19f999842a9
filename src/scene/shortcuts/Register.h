#pragma once

namespace scene {

void RegisterShortcuts();  // templates; once a process

}  // namespace scene
