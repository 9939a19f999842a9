#pragma once
#include <QQuickItem>
#include <optional>

namespace engine {

// An item that is held by one finger, or the mouse, from the press on it or from TakeOver on, whatever other fingers do
// meanwhile. Each hold ends with OnFingerUp or, when a list or the system takes the finger away, with OnFingerTaken.
class FingerItem : public QQuickItem {
    Q_OBJECT
 public:
    explicit FingerItem(QQuickItem* parent = nullptr);
    // Takes the finger from the item that has it. Call it while that item gets the finger's event.
    void TakeOver(QPointerEvent& finger);
    // Called for each movement before a list gets it: the list would take a fast finger away.
    virtual void Foresee(QPointF) {}

 protected:
    // Places are in the item's own coordinates.
    virtual void OnFingerDown(QPointF) {}
    virtual void OnFingerMove(QPointF) {}
    virtual void OnFingerUp(QPointF) {}
    virtual void OnFingerTaken() {}
    void KeepFinger(bool keep = true);  // no list can take the finger away until it leaves

 private:
    bool event(QEvent* event) override;
    void Follow(const QEventPoint& point);
    void touchUngrabEvent() override { LookForFinger(); }
    void mouseUngrabEvent() override { LookForFinger(); }
    void LookForFinger();
    void Lose();
    std::optional<QEventPoint> _finger;
    quint64 _came = 0;  // when `_finger`, or the last one before, went down
};

}  // namespace engine
