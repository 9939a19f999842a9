#pragma once
#include <QPointer>
#include <QQuickItem>

namespace ui {

// Darkens the page but for one control, the only one that touches reach. What stands in it lies above the dark.
class GuideMask : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QRectF hole READ Hole NOTIFY holeChanged)
 public:
    explicit GuideMask(QQuickItem* parent = nullptr);
    // None: all of the page is dark and out of reach.
    void ShowGuideMask(QQuickItem* target);
    QRectF Hole() const { return _hole; }
    bool contains(const QPointF& point) const override;

 Q_SIGNALS:
    void holeChanged();

 protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void mousePressEvent(QMouseEvent*) override {}  // taken, and nothing comes of it
    void wheelEvent(QWheelEvent*) override {}

 private:
    QPointer<QQuickItem> _target;
    QRectF _hole;
};

}  // namespace ui
