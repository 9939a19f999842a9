#pragma once
#include "engine/ui/AdaptMobileKeyBoard.h"

namespace ui {

// Lifts the main panel of an editor by a fixed way while the on-screen keyboard is open, and tells when it has closed:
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
