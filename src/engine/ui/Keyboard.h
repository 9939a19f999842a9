#pragma once
#include <QObject>
#include <functional>

namespace engine {

// The on-screen keyboard: how much of the canvas it covers from below, in canvas units; 0 while it is hidden.
double KeyboardHeight();
inline bool KeyboardVisible() {
    return KeyboardHeight() > 0;
}

// Calls `callback` whenever the height changes.
void WatchKeyboard(QObject* owner, std::function<void()> callback);

// Pretends a keyboard of this height, for tests and the desktop, which have none. A negative height ends that.
void PretendKeyboard(double height);

}  // namespace engine
