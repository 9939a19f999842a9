#pragma once
#include <functional>

#include "ui/View.h"
#include "util/EventTracker.h"

// The pages about former shares: the gallery of cases, and the records that the server keeps. Each page has two tabs,
// for panoramas and plain pictures, whose lists are separate pages that cover it.
namespace share {

// Opens these two pages.
class MineShareView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

// Sets up the two tabs: 1 for panoramas, 2 for plain pictures.
void InitTabs(ui::BaseView* page, std::function<void(int type)> select);
// Closes the page, and returns to the own centre if that is open.
void Leave(ui::BaseView* page);
// The date in local time, for example "2026-12-21".
QString DayOf(int created_at);
// Reports events of the own centre.
inline constexpr util::EventTracker TrackMine{"个人中心"};

}  // namespace share
