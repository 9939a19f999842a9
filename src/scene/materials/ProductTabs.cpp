/*
 * Connects the three toggles at a page's side with the views of the stone library, so that
 * switching a toggle on opens its view.
 */
#include "scene/materials/ProductTabs.h"

#include "engine/ui/Child.h"
#include "engine/ui/Toggle.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using engine::Child, engine::UIToggle;
using ui::ViewManager;

namespace scene {

void WireProductTabs(QQuickItem* side) {
    const auto wire = [side](QStringView name, const auto& panel) {
        // `panel` is copied into the handler, because the argument is a temporary that is gone
        // when the toggle is touched.
        Child<UIToggle>(side, QStringLiteral("Menu/%1").arg(name))
            ->SetOnCheck([panel, isOwn = name == u"Tog_Customize"](bool on) {
                if (!on) return;
                ViewManager::Instance().OpenSamePriority(panel);
                if (isOwn) util::AnalyticsMgr::TrackEventWithLabel("场景内部功能按钮统计", "打开我的产品页面");
            });
    };
    wire(u"Tog_General", ui::CommonProductViewUI());
    wire(u"Tog_Customize", ui::CustomizeProductViewUI());
    wire(u"Tog_Enterprise", ui::EnterpriseProductViewUI());
}

// Only sets the toggle and leaves the opening to its handler, so WireProductTabs must have run for
// this `side`.
void OpenProductTab(QQuickItem* side) {
    Child<UIToggle>(side, u"Menu/Tog_General")->SetIsOn(true);
}

void OpenCustomizeTab(QQuickItem* side) {
    Child<UIToggle>(side, u"Menu/Tog_Customize")->SetCheck(true, true);
    // Opened directly, without relying on the toggle's handler.
    ViewManager::Instance().OpenSamePriority(ui::CustomizeProductViewUI());
}

}  // namespace scene
