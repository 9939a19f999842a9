#pragma once
#include <optional>

#include "ui/ItemBase.h"

class QPointerEvent;

namespace ui {

// A cell that is pulled out of its list, such as a stone into a room. A finger that goes sideways takes it; up and down
// it scrolls a list that has more than it shows. The cell needs a control, such as a UIButtonBase, that the finger goes
// down on.
class PullItem : public ItemBase {
    Q_OBJECT
 public:
    explicit PullItem(QQuickItem* parent = nullptr) : ItemBase(parent) {
        setFiltersChildMouseEvents(true);
        setAcceptTouchEvents(true);  // else Qt asks it twice, for a touch and for a mouse
    }

 protected:
    virtual void OnPull(QPointerEvent& finger) = 0;  // whoever goes on with the finger grabs it
    bool childMouseEventFilter(QQuickItem* child, QEvent* event) override;

 private:
    std::optional<QPointF> _press;  // until the finger shows where it goes
};

}  // namespace ui
