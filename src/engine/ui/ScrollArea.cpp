#include "engine/ui/ScrollArea.h"

#include "engine/core/Log.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {

// Items go below the one that the list stands for; other objects, such as cell templates, stay with their parent.
QQmlListProperty<QObject> ChildrenOf(QObject* owner, QQuickItem* item) {
    return {owner,
            item,
            [](QQmlListProperty<QObject>* list, QObject* child) {
                if (auto added = qobject_cast<QQuickItem*>(child))
                    added->setParentItem(static_cast<QQuickItem*>(list->data));
                if (!child->parent()) child->setParent(list->object);
            },
            nullptr,
            nullptr,
            nullptr};
}

}  // namespace

ScrollArea::ScrollArea(QQuickItem* parent)
    : QQuickItem(parent),
      _flick(Templates::Create(QStringLiteral("UI/Widgets/Flick"), this)),
      _viewport(new QQuickItem(_flick)),
      _content(new QQuickItem(_viewport)) {
    // Beside the Flickable's own content, which moves: what stands still scrolls the area, too.
    _viewport->setParentItem(_flick);
    _viewport->setObjectName(QStringLiteral("Viewport"));
    _viewport->setClip(true);
    _content->setObjectName(QStringLiteral("Content"));
    connect(_flick, SIGNAL(contentXChanged()), this, SLOT(FlickMoved()));
    connect(_flick, SIGNAL(contentYChanged()), this, SLOT(FlickMoved()));
    connect(_flick, SIGNAL(draggingChanged()), this, SLOT(FlickDragged()));
    _flick->installEventFilter(this);
    SetHorizontal(false);
}

QQmlListProperty<QObject> ScrollArea::ViewportItems() {
    return ChildrenOf(this, _viewport);
}
QQmlListProperty<QObject> ScrollArea::OverlayItems() {
    return ChildrenOf(this, _flick);
}
QQmlListProperty<QObject> ScrollArea::ContentItems() {
    connect(_content, &QQuickItem::childrenRectChanged, this, &ScrollArea::FitContent, Qt::UniqueConnection);
    _content->childrenRect();  // from the first question on it is kept up to date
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
    _flick->setProperty(_horizontal ? "leftMargin" : "topMargin", -start);
    _flick->setProperty(_horizontal ? "contentWidth" : "contentHeight", end);
    Q_EMIT lengthChanged();
}

void ScrollArea::SetPosition(double position) {
    Reach(position);
    Place(Reachable(position));
}

void ScrollArea::Place(double position) {
    _flick->setProperty(_horizontal ? "contentX" : "contentY", position);
}

void ScrollArea::SetOrigin(double origin) {
    _origin = origin;
    const double at = _origin - _position;
    _content->setPosition(_horizontal ? QPointF(at, 0) : QPointF(0, at));
}

void ScrollArea::FlickMoved() {
    const double position = _flick->property(_horizontal ? "contentX" : "contentY").toDouble();
    if (position == _position) return;
    _position = position;
    SetOrigin(_origin);
    OnMoved();
    Guard(this, "scrolling", [this] { Q_EMIT positionChanged(); });
}

void ScrollArea::FlickDragged() {
    Q_EMIT draggingChanged();
    if (IsDragging()) {
        if (!_measuring.Running()) _measuring = MeasureVelocity();
        OnDragStarted();
        Guard(this, "start of a drag", [this] { Q_EMIT dragStarted(); });
    } else {
        Guard(this, "end of a drag", [this] { Q_EMIT dragEnded(); });
        OnDragEnded();
    }
}

Task ScrollArea::MeasureVelocity() {
    double last = _position;
    do {
        co_await NextFrame{};
        const double seconds = FrameLoop::Instance().DeltaTime();
        // Fingers are read unevenly: half of the last frame's speed stays.
        if (seconds > 0) _velocity = (_velocity + (_position - last) / seconds) / 2;
        last = _position;
    } while (IsMoving());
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

bool ScrollArea::eventFilter(QObject*, QEvent* event) {
    if (event->type() == QEvent::TouchCancel && IsScrolling()) {  // else Qt's list waits for that finger
        SetScrolling(false);
        SetScrolling(true);
    }
    return false;
}

void ScrollArea::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    _flick->setSize(now.size());
    _viewport->setSize(now.size());
    if (_horizontal)
        _content->setHeight(now.height());
    else
        _content->setWidth(now.width());
}

}  // namespace engine
