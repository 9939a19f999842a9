/*
 * Reports the moment the keyboard goes from visible to hidden, and caps the panel's lift at
 * KeyBoardHeight.
 */
#include "ui/AdaptInputKeyBoard.h"

#include "engine/core/Log.h"
#include "engine/ui/Keyboard.h"
#include "util/AppConst.h"

namespace ui {

void AdaptInputKeyBoard::Start() {
    engine::WatchKeyboard(this, [this] {
        const bool before = std::exchange(_open, engine::KeyboardVisible());
        // _open already holds the new state here, so a repeated notice of a hidden keyboard calls
        // nothing.
        if (before && !_open && _closed) engine::Guard(this, "keyboard closed", [this] { _closed(); });
    });
    AdaptMobileKeyBoard::Start();
}

double AdaptInputKeyBoard::Lift() const {
    return std::min<double>(util::AppConst::KeyBoardHeight, AdaptMobileKeyBoard::Lift());
}

}  // namespace ui
