#pragma once
#include "engine/ui/Button.h"
#include "records/VideoData.h"

namespace tools {

// Sets up the button of a tool's help film; the button is hidden where no films can be shown. `key`: the film's key
// among the server's files.
void WireHelpFilm(engine::UIButton* button, const QString& key, const QString& title, records::VideoSource source,
                  std::function<void()> report);

}  // namespace tools
