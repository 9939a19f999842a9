#pragma once
#include <functional>

#include "ui/View.h"
#include "util/EventTracker.h"

// What was shared: the gallery of cases and the records that the server keeps. Each is a page with two tabs, panoramas
// and plain pictures, whose lists are pages of their own above it.
namespace share {

// The way to both.
class MineShareView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

// Their two tabs: 1 panoramas, 2 plain pictures.
void InitTabs(ui::BaseView* page, std::function<void(int type)> select);
// Back to the own centre, if that is open.
void Leave(ui::BaseView* page);
// "2026-12-21", here and now.
QString DayOf(int created_at);
// The event of the own centre.
inline constexpr util::EventTracker TrackMine{"个人中心"};

}  // namespace share
