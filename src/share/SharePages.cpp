/*
 * Opens the two share pages from their menu, and gives such pages their tabs, their way back and
 * their dates.
 */
#include "share/SharePages.h"

#include <QDateTime>

#include "data/PaveRows.h"
#include "engine/core/Inject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/MineSignals.h"
#include "ui/MenuBar.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using engine::Child, engine::UIButton;
using ui::ViewManager;

namespace share {

void MineShareView::OnCreate() {
    const auto item = [this](int number) {
        return Child<UIButton>(this, QStringLiteral("Frame/Information/Item%1").arg(number));
    };
    item(1)->SetOnClick([] { ViewManager::Instance().Open(ui::MineShareCaseUI()); });
    item(2)->SetOnClick([] { ViewManager::Instance().Open(ui::MineShareLogUI()); });
}

void InitTabs(ui::BaseView* page, std::function<void(int type)> select) {
    // The ids are the type numbers that select gets, so the tab 2 arrives there as the int 2.
    const std::vector<data::TDict> tabs{{QStringLiteral("1"), QStringLiteral("VR场景")},
                                        {QStringLiteral("2"), QStringLiteral("普通场景")}};
    Child<ui::MenuBar>(page, u"TopMenu")->InitMenu(tabs, [select](const data::TDict& tab) { select(tab.id.toInt()); });
    // Called directly, so that the page starts with the panorama list without a tap.
    select(1);
}

void Leave(ui::BaseView* page) {
    ViewManager::Instance().Close(page);
    engine::Inject<models::MineCloudCloseSignal2UI>()->Dispatch();
}

QString DayOf(int created_at) {
    // Counts in seconds since 1970, so 86400 gives 1970-01-02 on a device set to UTC.
    return QDateTime::fromSecsSinceEpoch(created_at).toString(QStringLiteral("yyyy-MM-dd"));
}

}  // namespace share
