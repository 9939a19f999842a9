#pragma once
#include <optional>

#include "ui/ItemBase.h"

class QPointerEvent;

namespace ui {

// A cell that the user can pull out of its list, such as a stone into a room. A finger that moves sideways takes the
// cell; one that moves up or down scrolls the list, if that has more than it shows. The cell needs a control, such as a
// UIButtonBase, where the finger goes down.
class PullItem : public ItemBase {
    Q_OBJECT
 public:
    explicit PullItem(QQuickItem* parent = nullptr) : ItemBase(parent) {
        setFiltersChildMouseEvents(true);
        setAcceptTouchEvents(true);  // else Qt calls the filter twice, for a touch and for a mouse
    }

 protected:
    virtual void OnPull(QPointerEvent& finger) = 0;  // the item that goes on with the finger grabs it
    bool childMouseEventFilter(QQuickItem* child, QEvent* event) override;

 private:
    std::optional<QPointF> _press;  // until the finger shows where it goes
};

}  // namespace ui
