#pragma once

namespace scene {

void RegisterCamera();  // templates; once a process

}  // namespace scene
