#pragma once
#include <QEasingCurve>
#include <QObject>
#include <functional>

#include "engine/core/Task.h"

namespace engine {

// Blends from one value to another over game time and calls `set` each frame; ends with its owner. Stop the returned
// task to leave the value where it is. Movements that belong to a template alone are written in the template.
Task Tween(QObject* owner, double seconds, double from, double to, std::function<void(double)> set,
           QEasingCurve::Type easing = QEasingCurve::OutQuad, std::function<void()> done = {});

// Calls `call` once, after `seconds` of game time.
Task Delay(QObject* owner, double seconds, std::function<void()> call);
// Calls `call` every `seconds`, for the first time after `first` seconds.
Task Repeat(QObject* owner, double first, double seconds, std::function<void()> call);

}  // namespace engine
