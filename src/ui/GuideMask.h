#pragma once
#include <QPointer>
#include <QQuickItem>

namespace ui {

// Darkens the page except for one control, the only one that touches reach. Items in the mask lie above the dark.
class GuideMask : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QRectF hole READ Hole NOTIFY holeChanged)
    Q_PROPERTY(bool round MEMBER _round NOTIFY holeChanged)
 public:
    explicit GuideMask(QQuickItem* parent = nullptr);
    // Without a `target`, all of the page is dark and out of reach. The hole is wider than the control by `offset`, or
    // narrower.
    void ShowGuideMask(QQuickItem* target, double offset = 0) { Show(target, false, offset); }
    // The same with a round hole, whose edge lies `offset` outside the control's corners.
    void CreateCircleMask(QQuickItem* target, double offset) { Show(target, true, offset); }
    // These two open a hole at a place of the page that only shows something: touches reach nothing.
    void CreateRectangleMask(QPointF corner, QPointF opposite) { Open(QRectF(corner, opposite).normalized(), false); }
    void CreateCircleMask(QPointF centre, double radius);
    QRectF Hole() const { return _hole; }
    bool contains(const QPointF& point) const override;

 Q_SIGNALS:
    void holeChanged();

 protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void mousePressEvent(QMouseEvent*) override {}  // takes the press and does nothing
    void wheelEvent(QWheelEvent*) override {}

 private:
    void Show(QQuickItem* target, bool round, double offset);
    QRectF Place() const;  // of the target
    void Open(const QRectF& hole, bool round, QQuickItem* target = nullptr);

    QPointer<QQuickItem> _target;
    QRectF _hole;
    bool _round = false;
    double _offset = 0;
};

}  // namespace ui
