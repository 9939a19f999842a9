#pragma once
#include <QObject>
#include <functional>

namespace engine {

// The on-screen keyboard: how much of the canvas it covers from below, in canvas units; 0 while it is hidden.
double KeyboardHeight();
inline bool KeyboardVisible() {
    return KeyboardHeight() > 0;
}

// Called whenever that changes.
void WatchKeyboard(QObject* owner, std::function<void()> callback);

// For tests and the desktop, which have none: this height from now on; a negative one takes it back.
void PretendKeyboard(double height);

}  // namespace engine
