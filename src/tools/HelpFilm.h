#pragma once
#include "engine/ui/Button.h"
#include "records/VideoData.h"

namespace tools {

// The button of a tool's help film; it hides where no films can be shown. `key` is the film's among the server's files.
void WireHelpFilm(engine::UIButton* button, const QString& key, const QString& title, records::VideoSource source,
                  std::function<void()> report);

}  // namespace tools
