#pragma once
#include <QQmlListProperty>
#include <QQuickItem>

#include "engine/core/Task.h"

namespace engine {

// An area whose content is dragged and flicked, up and down or sideways. In a template:
//
//     ScrollArea { objectName: "ScrollView"; Column { … } }
//
// Its items have these paths: "ScrollView/Viewport/Content/…" is what moves; `viewport: […]` stands still and is cut at
// the edges; `overlay: […]` lies above both at "ScrollView/…". A drag that begins on any of them scrolls the area,
// unless an area inside moves the other way and the finger follows that.
class ScrollArea : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(bool horizontal READ IsHorizontal WRITE SetHorizontal)
    Q_PROPERTY(bool scrolling READ IsScrolling WRITE SetScrolling)
    Q_PROPERTY(bool dragging READ IsDragging NOTIFY draggingChanged)
    Q_PROPERTY(qreal position READ Position WRITE SetPosition NOTIFY positionChanged)
    Q_PROPERTY(QQmlListProperty<QObject> content READ ContentItems)
    Q_PROPERTY(QQmlListProperty<QObject> viewport READ ViewportItems)
    Q_PROPERTY(QQmlListProperty<QObject> overlay READ OverlayItems)
    Q_CLASSINFO("DefaultProperty", "content")
 public:
    explicit ScrollArea(QQuickItem* parent = nullptr);

    bool IsHorizontal() const { return _horizontal; }
    void SetHorizontal(bool horizontal);

    // Where the view stands in the content: 0 at its start, growing towards its end. While the content is pulled past
    // an end it lies outside of the range.
    double Position() const { return _position; }
    // Goes there at once; no further than the ends.
    void SetPosition(double position);
    double ContentLength() const { return _end - _start; }
    double ViewLength() const { return _horizontal ? width() : height(); }

    // While this is off, no finger moves the area, and drags pass to the area around it.
    bool IsScrolling() const;
    void SetScrolling(bool scrolling);
    bool IsDragging() const;
    // Units a second; above 0 when the view moves towards the end, so the finger goes up or left.
    double Velocity() const { return _velocity; }

 Q_SIGNALS:
    void positionChanged();
    void lengthChanged();
    void draggingChanged();
    void dragStarted();
    void dragEnded();

 protected:
    QQuickItem* Content() const { return _content; }
    bool IsMoving() const;
    // Sets where the content begins and ends.
    void SetRange(double start, double end);
    double Reachable(double position) const {
        return std::clamp(position, _start, std::max(_start, _end - ViewLength()));
    }
    void Place(double position);
    // The position from which the content's children count. It is moved along on long ways, because far from 0 a
    // single-precision renderer would place them unevenly.
    double Origin() const { return _origin; }
    void SetOrigin(double origin);

    virtual void OnMoved() {}
    virtual void OnDragStarted() {}
    virtual void OnDragEnded() {}
    // Called before the view goes to a position, whose surroundings must be known by then.
    virtual void Reach(double) {}
    void geometryChange(const QRectF& now, const QRectF& before) override;

 private Q_SLOTS:
    void FlickMoved();
    void FlickDragged();

 private:
    QQmlListProperty<QObject> ContentItems();
    QQmlListProperty<QObject> ViewportItems();
    QQmlListProperty<QObject> OverlayItems();
    void FitContent();
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    bool eventFilter(QObject*, QEvent* event) override;
    class Ear;
    bool Hears(const QPointerEvent& event);
    void LetGo();
    Task MeasureVelocity(double last);

    QQuickItem* _flick;
    QQuickItem* _ear;
    QQuickItem* _viewport;
    QQuickItem* _content;
    double _position = 0, _start = 0, _end = 0, _origin = 0, _velocity = 0;
    bool _horizontal = false;
    int _finger = -1;  // the finger that the list follows
    Task _measuring;
};

}  // namespace engine
