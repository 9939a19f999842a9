/*
 * Finds the item under a point and judges whether a press there is meant for it. An event filter
 * on the stage sees pointer events before the window handles them, and Touch remembers the place
 * of the latest press, even after the finger is up. Look compares what lies there, in each frame
 * and at the next press nearby, and a change starts 0.4 seconds of surprise. Means then refuses
 * presses during that time.
 */
#include "engine/ui/Finger.h"

#include <QGuiApplication>
#include <QPointerEvent>
#include <QStyleHints>

#include "engine/ui/Control.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Stage.h"

namespace engine {

namespace {

constexpr double kGliding = 100;  // units a second; a press on a list that glides faster only stops the list
constexpr double kTremble = 10;   // in pixels of Qt, which are about as large to the hand on every screen

QQuickItem* TargetIn(QQuickItem* item, QPointF at) {
    const bool lies = item->contains(item->mapFromScene(at));
    // Only a clipping item rules out its children by its own bounds; otherwise they may be hit
    // outside their parent.
    if (!item->isVisible() || !item->isEnabled() || (item->clip() && !lies)) return nullptr;
    auto children = item->childItems();
    // Siblings of equal z keep their order, so the walk from the back meets the one drawn last
    // first.
    std::stable_sort(children.begin(), children.end(),
                     [](const QQuickItem* a, const QQuickItem* b) { return a->z() < b->z(); });
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if (QQuickItem* target = TargetIn(*child, at)) return target;
    }
    // A text takes fingers for its links alone, and leaves all others to what lies below.
    const bool takes = (item->acceptedMouseButtons() || item->acceptTouchEvents()) && !item->inherits("QQuickText");
    return lies && takes ? item : nullptr;
}

}  // namespace

Finger::Finger(Stage* stage) : QObject(stage), _stage(*stage) {
    stage->installEventFilter(this);
    connect(stage, &QQuickWindow::afterAnimating, this, &Finger::Look);
    connect(stage->Canvas(), &QQuickItem::scaleChanged, this, &Finger::Fit);
    Fit();
}

QQuickItem* Finger::Target(const Stage& stage, QPointF at) {
    QQuickItem* above = TargetIn(stage.Overlay(), at);
    return above ? above : TargetIn(stage.Canvas(), at);
}

bool Finger::HasLeft(QPointF way) {
    return std::hypot(way.x(), way.y()) > QGuiApplication::styleHints()->startDragDistance();
}

void Finger::Fit() {
    // Converts pixels to canvas units: at a scale of 2 the limit is 5 units.
    QGuiApplication::styleHints()->setStartDragDistance(qRound(kTremble / _stage.Scale()));
}

const Finger* Finger::Current() {
    return Stage::Current() ? Stage::Current()->findChild<Finger*>({}, Qt::FindDirectChildrenOnly) : nullptr;
}

bool Finger::IsSurprised() {
    const auto finger = Current();
    return finger && finger->_surprise.Running();
}

bool Finger::Reaches(const QQuickItem* item, QPointF at) {
    const auto finger = Current();
    const QQuickItem* above = finger ? Target(finger->_stage, item->mapToScene(at)) : nullptr;
    // A hit on a descendant counts as the item's own, and so does a point where nothing takes the
    // press.
    return !above || above == item || item->isAncestorOf(above);
}

bool Finger::Means(const QQuickItem* item, QPointF at) {
    if (!Reaches(item, at)) return false;
    // Goes through all ancestors, because an outer list may glide while the inner one rests.
    for (; item; item = item->parentItem()) {
        const auto list = qobject_cast<const ScrollArea*>(item);
        if (list && std::abs(list->Velocity()) > kGliding) return false;
    }
    return !IsSurprised();
}

bool Finger::IsHeld(const QEventPoint& finger, const QQuickItem* item) {
    // The event is built only to ask it who holds the point.
    return finger.device() && QTouchEvent(QEvent::TouchUpdate, finger.device()).exclusiveGrabber(finger) == item;
}

Finger::Under Finger::Find() const {
    // Needs _tapped to be set; both callers see to that.
    const QQuickItem* item = Target(_stage, *_tapped);
    const auto control = qobject_cast<const Control*>(item);
    return {item, control ? control->Text() : QString()};
}

void Finger::Look() {
    if (!_tapped) return;
    if (Under under = Find(); under != _under) {
        _under = std::move(under);
        _surprise.Stop();
        _surprise = BeSurprised();
    }
}

void Finger::Touch(const QPointerEvent& event) {
    for (const QEventPoint& point : event.points()) {
        const QPointF at = point.position();
        const auto item = qobject_cast<FingerItem*>(event.exclusiveGrabber(point));
        if (item && point.state() == QEventPoint::Updated) item->Foresee(item->mapFromScene(at));
        const bool isPress = event.isBeginEvent() && point.state() == QEventPoint::Pressed;
        if (isPress) _last = point.id();
        if (point.id() != _last) continue;
        // Beyond 30 pixels the place is forgotten, so a press farther away starts afresh below and
        // ends any surprise.
        if (_tapped && QLineF(at, *_tapped).length() > 3 * kTremble) _tapped.reset();
        if (!isPress) continue;
        // A second press nearby keeps the first place and item. Looking now catches a change since
        // the last frame, before the item gets the press.
        if (_tapped) {
            Look();
            continue;
        }
        _tapped = at;
        _under = Find();
        _surprise.Stop();
    }
}

bool Finger::eventFilter(QObject*, QEvent* event) {
    if (event->isPointerEvent()) Touch(*static_cast<QPointerEvent*>(event));
    // Lets the event go on to the window, since this only watches.
    return false;
}

}  // namespace engine
