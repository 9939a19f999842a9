#pragma once
#include "engine/ui/AdaptMobileKeyBoard.h"

namespace ui {

// For the main panel of an editor, which is as high as the screen. It tells when the keyboard has closed:
//
//     AddComponent<AdaptInputKeyBoard>(panel)->AddInActivateEvent([this] { ApplySizes(); });
class AdaptInputKeyBoard : public engine::AdaptMobileKeyBoard {
    Q_OBJECT
 public:
    using AdaptMobileKeyBoard::AdaptMobileKeyBoard;
    // Called each time the keyboard closes, before the panel goes down.
    void AddInActivateEvent(std::function<void()> callback) { _closed = std::move(callback); }

 protected:
    void Start() override;
    double Lift() const override;

 private:
    std::function<void()> _closed;
    bool _open = false;
};

}  // namespace ui
