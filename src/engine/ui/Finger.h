#pragma once
#include "engine/core/Task.h"

class QPointerEvent;
class QQuickItem;

namespace engine {

class Stage;

// Knows what the fingers on the window mean, so that nobody else needs limits or counts: a press that has not left its
// place is a tap, and one that finds what came there a moment ago means nothing. When a second finger comes or the
// system takes the touch away, PointerTargets in the scene hear it by OnCancelDrag. Belongs to the stage.
class Finger : public QObject {
    Q_OBJECT
 public:
    explicit Finger(Stage* stage);

    // The item of the interface that a press at this point of the window reaches; null where the scene is open to it.
    static QQuickItem* Target(const Stage& stage, QPointF at);
    // No finger is steady: only one that went further than this, in units of the canvas, drags. Qt's own lists ask it,
    // too.
    static bool HasLeft(QPointF way);
    // What lies under the finger came there, or changed its caption, a moment ago: whoever taps again means what was
    // there.
    static bool IsSurprised();
    // Whether a press there on the item is meant for it: it surprises nobody, stops no list that glides, and did not
    // fall through what lies above and is held by another finger.
    static bool Means(const QQuickItem* item, QPointF at);

    void Look();  // in each frame, at what lies under the finger now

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
    bool _alone = true;              // one finger lies on the window
    std::optional<QPointF> _tapped;  // until the finger or the mouse moves away
    Under _under;
    Task _surprise;
};

}  // namespace engine
