#pragma once
#include "engine/core/Task.h"

class QPointerEvent;
class QQuickItem;

namespace engine {

class Stage;

// Decides what the fingers on the window mean, so that no other code needs limits of its own: a press that has not left
// its place is a tap, and a press on something that came there only a moment ago means nothing. Belongs to the stage.
class Finger : public QObject {
    Q_OBJECT
 public:
    explicit Finger(Stage* stage);

    // The item of the interface that a press at this point of the window reaches; null where the scene is open to it.
    static QQuickItem* Target(const Stage& stage, QPointF at);
    // No finger is steady: it drags only after it has gone further than this, in units of the canvas. Qt's own lists
    // use the same limit.
    static bool HasLeft(QPointF way);
    // Whether the item under the finger came there, or changed its caption, only a moment ago. Then a user who taps
    // again means what was there before.
    static bool IsSurprised();
    // Whether the item still lies on top at this point. Beside another finger it may not: a press falls through the
    // item that the other finger holds, and an item that the other finger opens covers the press.
    static bool Reaches(const QQuickItem* item, QPointF at);
    // Whether a press at this point is meant for the item: it reaches the item, does not come as a surprise (see
    // IsSurprised), and does not just stop a list that glides.
    static bool Means(const QQuickItem* item, QPointF at);

    // Whether the finger still belongs to the item that took it: a list or the system may have taken it away.
    static bool IsHeld(const QEventPoint& finger, const QQuickItem* item);

    void Look();  // notes, in each frame, what lies under the finger

 private:
    struct Under {
        const QQuickItem* item = nullptr;  // only compared: it may be gone
        QString caption;
        bool operator==(const Under&) const = default;
    };
    static const Finger* Current();
    void Fit();
    Under Find() const;
    Task BeSurprised() { co_await Seconds{0.4}; }
    void Touch(const QPointerEvent& event);
    bool eventFilter(QObject*, QEvent* event) override;

    Stage& _stage;
    std::optional<QPointF> _tapped;  // where the latest finger went down, until it moves away
    int _last = 0;
    Under _under;
    Task _surprise;
};

}  // namespace engine
