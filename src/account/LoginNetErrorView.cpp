/*
 * Stays open until a tap on the button finds the network again; any other tap makes the warning
 * blink.
 */
#include "account/LoginNetErrorView.h"

#include "engine/core/Tween.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "ui/ViewManager.h"
#include "util/Util.h"

using namespace engine;

namespace account {

void LoginNetErrorView::OnCreate() {
    Child<UIButton>(this, u"Content/ReConnect")->SetOnClick([this] {
        if (util::Util::NetAvailable()) return ui::ViewManager::Instance().Close(this);
        // A tap during a blink starts no second one, as both would set the same opacity.
        if (!_blinking.Running()) _blinking = Blink();
    });
}

Task LoginNetErrorView::Blink() {
    QQuickItem* warning = Child(this, u"Waring");
    const auto set = [warning](double alpha) { warning->setOpacity(alpha); };
    co_await Tween(this, 0.5, 1, 0, set);
    co_await Seconds{0.5};
    co_await Tween(this, 0.5, 0, 1, set);
}

}  // namespace account
