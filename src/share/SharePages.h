#pragma once
#include <QQuickItem>
#include <functional>

// What the gallery and the records of shares have in common.
namespace share {

// Their two tabs: 1 panoramas, 2 plain pictures.
void InitTabs(QQuickItem* view, std::function<void(int type)> select);
// "2026-12-21", here and now.
QString DayOf(int created_at);
// The event of the own centre.
void TrackMine(const char* label);

}  // namespace share
