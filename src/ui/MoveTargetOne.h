#pragma once
#include "engine/core/Component.h"
#include "engine/ui/ScrollArea.h"

namespace ui {

// A header over a list: it slides away while the list goes down and comes back as soon as it goes up.
//
//     RecyclingList { Card { id: panel; … } MoveTargetOne { target: panel } }
//
// With an `interval`, that much of the header's top scrolls away with the content, and is seen again only at the start.
class MoveTargetOne : public engine::Component {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* target MEMBER _target)
    Q_PROPERTY(qreal interval MEMBER _interval)
 public:
    using Component::Component;

 protected:
    void Start() override;

 private:
    void Follow();
    QPointer<QQuickItem> _target;
    engine::ScrollArea* _scroll = nullptr;
    double _interval = 0, _last = 0;
};

}  // namespace ui
