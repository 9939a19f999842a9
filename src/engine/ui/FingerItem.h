#pragma once
#include <QQuickItem>
#include <optional>

namespace engine {

// An item that one finger holds, or the mouse, from its press on it or from TakeOver, whatever others do meanwhile.
// Each hold ends with OnFingerUp or, when a list or the system takes the finger away, with OnFingerTaken.
class FingerItem : public QQuickItem {
    Q_OBJECT
 public:
    explicit FingerItem(QQuickItem* parent = nullptr);
    // From the item that has it, while that one's event is delivered.
    void TakeOver(QPointerEvent& finger);
    // Told of each movement before a list hears of it, which would take a fast finger away.
    virtual void Foresee(QPointF) {}

 protected:
    // Places are the item's own.
    virtual void OnFingerDown(QPointF) {}
    virtual void OnFingerMove(QPointF) {}
    virtual void OnFingerUp(QPointF) {}
    virtual void OnFingerTaken() {}
    void KeepFinger(bool keep = true);  // until it leaves no list takes it away

 private:
    bool event(QEvent* event) override;
    void Follow(const QEventPoint& point);
    void touchUngrabEvent() override { LookForFinger(); }
    void mouseUngrabEvent() override { LookForFinger(); }
    void LookForFinger();
    void Lose();
    std::optional<QEventPoint> _finger;
    quint64 _came = 0;  // when that one, or the last one, went down
};

}  // namespace engine
