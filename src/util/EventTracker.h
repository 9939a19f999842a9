#pragma once
#include "util/AnalyticsMgr.h"

namespace util {

// Reports what the user does on a page, by labels of one event:
//
//     constexpr util::EventTracker Track{"全局搜索"};
//     …
//     Track("退出全局搜索");
struct EventTracker {
    const char* event;
    void operator()(const QString& label) const { AnalyticsMgr::TrackEventWithLabel(event, label); }
};

}  // namespace util
