#include "ui/AdaptInputKeyBoard.h"

#include <QQmlComponent>
#include <QQmlListReference>

#include "engine/core/Log.h"
#include "engine/core/Tween.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Templates.h"

using namespace engine;

namespace ui {

void AdaptInputKeyBoard::Start() {
    // The panel's own place may be bound or anchored.
    QQmlComponent component(&Templates::Engine());
    component.setData("import QtQuick\nTranslate {}", {});
    _shift = component.create();
    _shift->setParent(this);
    QQmlListReference(Carrier(), "transform").append(_shift);
    WatchKeyboard(this, [this] { Follow(); });
    Follow();
}

void AdaptInputKeyBoard::Follow() {
    const double covered = KeyboardHeight(), lift = covered > 0 && _rise > 0 ? _rise : covered;
    if (lift == _lifted) return;
    if (lift == 0 && _closed) Guard(this, "keyboard closed", [this] { _closed(); });
    _lifted = lift;
    _moving.Stop();
    _moving =
        Tween(this, 0.5, _shift->property("y").toDouble(), -lift, [this](double y) { _shift->setProperty("y", y); });
}

}  // namespace ui
