#include "engine/ui/AdaptMobileKeyBoard.h"

#include <QQmlComponent>
#include <QQmlListReference>

#include "engine/core/Tween.h"
#include "engine/scene/Pointer.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {
constexpr double kMargin = 20;
constexpr double kBelow = 104;  // room below a field for the line that tells what is wrong with it
}  // namespace

void AdaptMobileKeyBoard::Start() {
    // A transform of its own moves the panel, because the panel's place may be bound or anchored.
    QQmlComponent component(&Templates::Engine());
    component.setData("import QtQuick\nTranslate {}", {});
    _shift = component.create();
    _shift->setParent(this);
    QQmlListReference(Carrier(), "transform").append(_shift);
    Pointers::Watch();
    WatchKeyboard(this, [this] { Follow(); });
    connect(Stage::Current(), &QQuickWindow::activeFocusItemChanged, this, &AdaptMobileKeyBoard::Follow);
    Follow();
}

double AdaptMobileKeyBoard::Lift() const {
    const double keyboard = KeyboardHeight();
    const QQuickItem* field = Stage::Current()->activeFocusItem();
    if (keyboard <= 0 || !field || !Item()->isAncestorOf(field)) return 0;
    const QQuickItem* canvas = Stage::Current()->Canvas();
    const auto place = [&](const QQuickItem* item) {
        return item->mapRectToItem(canvas, item->boundingRect()).translated(0, -_shift->property("y").toDouble());
    };
    // Frees the whole panel where there is room for it, else at least the field, whose upper edge stays on the screen.
    const double free = canvas->height() - keyboard;
    const QRectF panel = place(Item()), written = place(field);
    const double all = std::min(panel.bottom() + kMargin - free, panel.top() - kMargin);
    return std::clamp(std::max(all, written.bottom() + kBelow - free), 0.0, std::max(0.0, written.top()));
}

// Waits until no finger is down: a press on a button ends the writing, and the button must not slip away under it.
Task AdaptMobileKeyBoard::Follow() {
    do co_await NextFrame{};
    while (!Pointers::Touches().empty());
    const double lift = Lift();
    if (lift == _lifted) co_return;
    _lifted = lift;
    _moving.Stop();
    _moving =
        Tween(this, 0.5, _shift->property("y").toDouble(), -lift, [this](double y) { _shift->setProperty("y", y); });
}

}  // namespace engine
