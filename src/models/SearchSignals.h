#pragma once
#include <vector>

#include "engine/core/Signal.h"
#include "records/Pages.h"

// Signals of search and filter.
namespace models {

struct PhotoSearchSignal2Cmd : engine::Signal<QString> {};  // finds stones like the one in this picture file
struct IdentifTheSignal2UI : engine::Signal<> {};           // sent when the search by photo has its result
struct OpenFilterSignal2Cmd : engine::Signal<records::FilterType> {};
struct FilterSignal2Cmd : engine::Signal<records::FilterType, std::vector<records::FilterPara>> {};
struct SearchSignal2Cmd : engine::Signal<records::SearchType, QString> {};
struct SearchMainSignal2Cmd : engine::Signal<QString> {};
struct SearchGlobalKeySyncSignal2Cmd : engine::Signal<> {};
struct SearchHotKeySyncCmdSignal2Cmd : engine::Signal<> {};

}  // namespace models
