#pragma once
#include "engine/core/Events.h"
#include "engine/core/Signal.h"

namespace records {
struct BigImageData;
struct VideoData;
}  // namespace records

// Signals and events that open pictures and films over any page.
namespace models {

struct BigImageSignal2Cmd : engine::Signal<records::BigImageData> {};
struct PlayVideoSignal2Cmd : engine::Signal<records::VideoData> {};

inline constexpr engine::Event<records::BigImageData> OpenImageView{"Open image view"};
inline constexpr engine::Event<records::VideoData> OpenVideoView{"Open video view"};

}  // namespace models
