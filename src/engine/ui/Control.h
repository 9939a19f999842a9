#pragma once

#include "engine/ui/FingerItem.h"

namespace engine {

// The base of everything that is pressed: a finger or the mouse goes down and comes up on it. A press that slides off
// is over; scroll areas may take it away, too. The second tap of a quick pair counts only where the first one did, and
// not on an item that the first tap has brought up or uncovered. The look is written in QML and uses these properties.
class Control : public FingerItem {
    Q_OBJECT
    Q_PROPERTY(bool pressed READ Pressed WRITE SetPressed NOTIFY pressedChanged)
    Q_PROPERTY(bool interactable READ Interactable WRITE SetInteractable NOTIFY interactableChanged)
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY textChanged)
    Q_PROPERTY(qreal touchMargin MEMBER _touchMargin)
 public:
    using FingerItem::FingerItem;

    bool Pressed() const { return _pressed; }
    void SetPressed(bool pressed);  // changes only the look
    bool Interactable() const { return _interactable; }
    void SetInteractable(bool interactable);
    void SetActive(bool active) { setVisible(active); }
    // Its caption, or whatever text the look shows.
    QString Text() const { return _text; }
    void SetText(const QString& text);

    // Does the same as a press and release on the control.
    Q_INVOKABLE void Click();

    // The drawing may be smaller than a finger needs: the margin around it counts, too.
    bool contains(const QPointF& point) const override;

 Q_SIGNALS:
    void pressedChanged();
    void interactableChanged();
    void textChanged();
    void clicked();

 protected:
    virtual void OnClick() {}
    virtual void OnPress(const QPointF&) {}
    virtual void OnRelease() {}
    virtual void OnTap() { Click(); }  // a finger came up where it went down

    void OnFingerDown(QPointF at) override;
    void OnFingerMove(QPointF at) override;
    void OnFingerUp(QPointF at) override;
    void OnFingerTaken() override { SetPressed(false); }

 private:
    QString _text;
    QPointF _press;  // where the finger went down
    bool _pressed = false;
    bool _interactable = true;
    qreal _touchMargin = 0;
};

}  // namespace engine
