/*
 * Scrolls content of its own by means of Qt's Flickable. Range and position are set on the
 * Flickable as properties, and when it moves, FlickMoved shifts _content to match, measures the
 * speed and tells subclasses through OnMoved. The Ear sees pointer events on the way to the items
 * inside, and Hears picks the one finger that the Flickable may follow. Both directions share the
 * code, which chooses the property names by _horizontal.
 */
#include "engine/ui/ScrollArea.h"

#include "engine/core/Log.h"
#include "engine/scene/Pointer.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {

// Items that a template adds to the list go below `item`; other objects, such as cell templates, only get `owner` as
// parent.
QQmlListProperty<QObject> ChildrenOf(QObject* owner, QQuickItem* item) {
    return {owner,
            item,
            [](QQmlListProperty<QObject>* list, QObject* child) {
                if (auto added = qobject_cast<QQuickItem*>(child))
                    added->setParentItem(static_cast<QQuickItem*>(list->data));
                // Without a parent the object would not be deleted together with the area.
                if (!child->parent()) child->setParent(list->object);
            },
            nullptr,
            nullptr,
            nullptr};
}

}  // namespace

// The parent of everything that lies in Qt's list, so that it is asked about each finger before Qt's list is.
class ScrollArea::Ear : public QQuickItem {
 public:
    explicit Ear(ScrollArea& area) : QQuickItem(area._flick), _area(area) {
        setParentItem(area._flick);  // beside the Flickable's own content, which moves
        setFiltersChildMouseEvents(true);
    }

 private:
    bool childMouseEventFilter(QQuickItem*, QEvent* event) override {
        // The Flickable learns of its children's events through this flag, so setting it here
        // decides for each event whether it takes part. The ear itself holds nothing back.
        if (event->isPointerEvent())
            _area._flick->setFiltersChildMouseEvents(_area.Hears(*static_cast<QPointerEvent*>(event)));
        return false;
    }
    ScrollArea& _area;
};

ScrollArea::ScrollArea(QQuickItem* parent)
    : QQuickItem(parent),
      _flick(Templates::Create(QStringLiteral("UI/Widgets/Flick"), this)),
      _ear(new Ear(*this)),
      _viewport(new QQuickItem(_ear)),
      _content(new QQuickItem(_viewport)) {
    _viewport->setObjectName(QStringLiteral("Viewport"));
    _viewport->setClip(true);
    _content->setObjectName(QStringLiteral("Content"));
    connect(_flick, SIGNAL(contentXChanged()), this, SLOT(FlickMoved()));
    connect(_flick, SIGNAL(contentYChanged()), this, SLOT(FlickMoved()));
    connect(_flick, SIGNAL(draggingChanged()), this, SLOT(FlickDragged()));
    _flick->installEventFilter(this);
    _finger = 0;  // or the mouse
    SetHorizontal(false);
}

QQmlListProperty<QObject> ScrollArea::ViewportItems() {
    return ChildrenOf(this, _viewport);
}
QQmlListProperty<QObject> ScrollArea::OverlayItems() {
    return ChildrenOf(this, _ear);
}
QQmlListProperty<QObject> ScrollArea::ContentItems() {
    // This runs each time the property is read, and the connection must not pile up.
    connect(_content, &QQuickItem::childrenRectChanged, this, &ScrollArea::FitContent, Qt::UniqueConnection);
    _content->childrenRect();  // Qt keeps this up to date once it has been asked for
    return ChildrenOf(this, _content);
}

void ScrollArea::FitContent() {
    const QRectF rect = _content->childrenRect();
    SetRange(0, _horizontal ? rect.right() : rect.bottom());
}

void ScrollArea::SetHorizontal(bool horizontal) {
    _horizontal = horizontal;
    _flick->setProperty("flickableDirection", horizontal ? 1 : 2);
}

void ScrollArea::SetRange(double start, double end) {
    _start = start;
    _end = end;
    // Content may begin before 0: a start of -300 gives a margin of 300, which lets the position
    // go down to -300.
    _flick->setProperty(_horizontal ? "leftMargin" : "topMargin", -start);
    _flick->setProperty(_horizontal ? "contentWidth" : "contentHeight", end);
    Q_EMIT lengthChanged();
}

void ScrollArea::SetPosition(double position) {
    // Reach comes before Reachable, because a recycling list extends its ends there, and the
    // position is to be judged by the new ones.
    Reach(position);
    Place(Reachable(position));
    // Place has started a measurement through FlickMoved, which would take the jump for speed. It
    // can therefore be stopped only afterwards.
    _measuring.Stop();  // it jumps, and nothing glides
    _velocity = 0;
}

void ScrollArea::Place(double position) {
    _flick->setProperty(_horizontal ? "contentX" : "contentY", position);
}

void ScrollArea::SetOrigin(double origin) {
    _origin = origin;
    // Children lie relative to the origin, which keeps their coordinates small in a long list:
    // with an origin of 90000 and a position of 90250 the content lies at -250.
    const double at = _origin - _position;
    _content->setPosition(_horizontal ? QPointF(at, 0) : QPointF(0, at));
}

void ScrollArea::FlickMoved() {
    const double position = _flick->property(_horizontal ? "contentX" : "contentY").toDouble();
    // Both axes report here, and the position may be unchanged along the one that counts.
    if (position == _position) return;
    const double last = std::exchange(_position, position);
    // The origin stays the same; the call moves the content to the new position.
    SetOrigin(_origin);
    if (!_measuring.Running()) _measuring = MeasureVelocity(last);
    OnMoved();
    Guard(this, "scrolling", [this] { Q_EMIT positionChanged(); });
}

void ScrollArea::FlickDragged() {
    Q_EMIT draggingChanged();
    if (IsDragging()) {
        OnDragStarted();
        Guard(this, "start of a drag", [this] { Q_EMIT dragStarted(); });
    } else {
        // Listeners come before OnDragEnded, so that one of them can choose a cell with SnapTo.
        // The recycling list then does not snap to another. At the start the order is reversed,
        // since OnDragStarted forgets the earlier choice.
        Guard(this, "end of a drag", [this] { Q_EMIT dragEnded(); });
        OnDragEnded();
    }
}

Task ScrollArea::MeasureVelocity(double last) {
    // Runs until a frame brings no movement and the Flickable is at rest. The first value of way
    // only gets the loop started. At a steady 1000 units a second the measured speed goes 500,
    // 750, 875 and so on.
    for (double way = 1; way != 0 || IsMoving(); last = _position) {
        co_await NextFrame{};
        const double seconds = FrameLoop::Instance().DeltaTime();
        way = _position - last;
        // Fingers are read unevenly, so half of the last frame's speed is kept.
        if (seconds > 0) _velocity = (_velocity + way / seconds) / 2;
    }
    _velocity = 0;
}

bool ScrollArea::IsMoving() const {
    return _flick->property("moving").toBool();
}
bool ScrollArea::IsDragging() const {
    return _flick->property("dragging").toBool();
}
bool ScrollArea::IsScrolling() const {
    return _flick->property("interactive").toBool();
}
void ScrollArea::SetScrolling(bool scrolling) {
    _flick->setProperty("interactive", scrolling);
}

// Makes Qt's list let go of the finger, which it would else wait for.
void ScrollArea::LetGo() {
    // An area whose scrolling is switched off must not be switched on by this.
    if (!IsScrolling()) return;
    SetScrolling(false);
    SetScrolling(true);
}

void ScrollArea::itemChange(ItemChange change, const ItemChangeData& data) {
    const bool isStill = change == ItemVisibleHasChanged || change == ItemEnabledHasChanged;
    // A hidden or disabled area may not get to see the finger leave.
    if (isStill && !data.boolValue) LetGo();
    QQuickItem::itemChange(change, data);
}

// Whether Qt's list gets the event. It would follow all fingers at once, so it gets only the one that moved first,
// until that one leaves or rests.
bool ScrollArea::Hears(const QPointerEvent& event) {
    const QEventPoint& finger = event.points().front();
    if (finger.id() == _finger) return true;
    const bool isPress = finger.state() == QEventPoint::Pressed;
    // While the chosen finger is down, a second one is refused when it lands, and also later as
    // long as the list is being dragged. If the first one rests, the second may take over by
    // moving far enough.
    if (Pointers::Acts(_finger) && (isPress || IsDragging())) return false;
    const bool moves =
        Pointers::Acts(finger.id()) && Finger::HasLeft(finger.scenePosition() - finger.scenePressPosition());
    if (!isPress && !moves) return false;
    _finger = finger.id();
    LetGo();
    if (!isPress) {
        // The Flickable has not seen this finger go down. It gets a press at the present place, so
        // that the drag begins there and the list does not jump by the way already covered.
        QMouseEvent press(QEvent::MouseButtonPress, _flick->mapFromScene(finger.scenePosition()),
                          finger.scenePosition(), finger.globalPosition(), Qt::LeftButton, Qt::LeftButton, {});
        press.setTimestamp(event.timestamp());
        QCoreApplication::sendEvent(_flick, &press);
    }
    return true;
}

bool ScrollArea::eventFilter(QObject*, QEvent* event) {
    switch (event->type()) {
        case QEvent::TouchCancel:
            LetGo();
            return false;
        case QEvent::TouchBegin:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            // Touches sent to the Flickable itself pass here, and returning true keeps those of
            // the other fingers from it.
            return !Hears(*static_cast<QPointerEvent*>(event));
        default:
            return false;
    }
}

void ScrollArea::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    _flick->setSize(now.size());
    _ear->setSize(now.size());
    _viewport->setSize(now.size());
    // Only the side across the scrolling direction follows the area; the length belongs to the
    // content.
    if (_horizontal)
        _content->setHeight(now.height());
    else
        _content->setWidth(now.width());
}

}  // namespace engine
