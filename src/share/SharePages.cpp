#include "share/SharePages.h"

#include <QDateTime>

#include "data/PaveRows.h"
#include "engine/ui/Child.h"
#include "ui/MenuBar.h"
#include "util/AnalyticsMgr.h"

namespace share {

void InitTabs(QQuickItem* view, std::function<void(int type)> select) {
    const std::vector<data::TDict> tabs = [] {
        std::vector<data::TDict> list(2);
        list[0].id = QStringLiteral("1"), list[0].name = QStringLiteral("VR场景");
        list[1].id = QStringLiteral("2"), list[1].name = QStringLiteral("普通场景");
        return list;
    }();
    engine::Child<ui::MenuBar>(view, u"TopMenu")->InitMenu(tabs, [select](const data::TDict& tab) { select(tab.id.toInt()); });
    select(1);
}

QString DayOf(int created_at) {
    return QDateTime::fromSecsSinceEpoch(created_at).toString(QStringLiteral("yyyy-MM-dd"));
}

void TrackMine(const char* label) { util::AnalyticsMgr::TrackEventWithLabel(QStringLiteral("个人中心"), QString::fromUtf8(label)); }

}  // namespace share
