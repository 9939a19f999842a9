#pragma once
#include "engine/core/Component.h"
#include "engine/core/Task.h"
#include "util/AppConst.h"

namespace ui {

// Lifts the panel that it stands in while the on-screen keyboard is open:
//
//     Item { id: panel; AdaptInputKeyBoard {} … }
//     AddComponent<AdaptInputKeyBoard>(panel)->AddInActivateEvent([this] { ApplySizes(); });
class AdaptInputKeyBoard : public engine::Component {
    Q_OBJECT
    Q_PROPERTY(qreal rise MEMBER _rise)  // 0: as much as the keyboard covers
 public:
    using Component::Component;
    // Called each time the keyboard closes, before the panel goes down.
    void AddInActivateEvent(std::function<void()> callback) { _closed = std::move(callback); }

 protected:
    void Start() override;

 private:
    void Follow();
    QObject* _shift = nullptr;
    std::function<void()> _closed;
    engine::Task _moving;
    double _rise = util::AppConst::KeyBoardHeight, _lifted = 0;
};

}  // namespace ui
