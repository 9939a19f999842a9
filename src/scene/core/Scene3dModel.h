#pragma once
#include <QPointer>
#include <QQuickItem>

#include "engine/core/Inject.h"

namespace scene {

// What the pages of the open room share: where the panels of the stone library stand.
class IScene3dModel : public engine::SelfBound {
 public:
    void InitRightParent(QQuickItem* place) { _rightParentTrans = place; }
    // Moves an open panel there; it goes with its place.
    void SetPanel2RightRect(QQuickItem* panel) {
        if (!_rightParentTrans || !panel) return;
        panel->setParentItem(_rightParentTrans);
        panel->setPosition({});
        panel->setScale(1);
    }

 private:
    QPointer<QQuickItem> _rightParentTrans;
};

}  // namespace scene
