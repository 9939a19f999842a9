#pragma once
#include "engine/core/Task.h"

class QPointerEvent;
class QQuickItem;

namespace engine {

class Stage;

// Knows what the fingers on the window mean, so that nobody else needs limits: a press that has not left its place is a
// tap, and one that finds what came there a moment ago means nothing. Belongs to the stage.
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
    // Whether the item still lies on top there: beside another finger a press falls through what that one holds, and
    // what it opens comes over a press.
    static bool Reaches(const QQuickItem* item, QPointF at);
    // Whether a press there on the item is meant for it: it reaches it, surprises nobody and stops no list that glides.
    static bool Means(const QQuickItem* item, QPointF at);

    // Whether it still belongs to the item that took it: a list or the system may have taken it away.
    static bool IsHeld(const QEventPoint& finger, const QQuickItem* item);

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
    std::optional<QPointF> _tapped;  // where the latest finger went down, until it moves away
    int _last = 0;
    Under _under;
    Task _surprise;
};

}  // namespace engine
