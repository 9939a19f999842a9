#pragma once

namespace tools {

void Register();  // templates and widgets; once a process

}  // namespace tools
