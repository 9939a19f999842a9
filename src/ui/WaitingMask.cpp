#include "ui/WaitingMask.h"

#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"

namespace ui {

QQuickItem* Cover(QObject* owner, const QString& text) {
    QQuickItem* mask = engine::Templates::Create(QStringLiteral("UI/Shared/WaitingMask"), engine::Stage::Current()->Overlay(),
                                                 {{QStringLiteral("text"), text}});
    if (mask) mask->setParent(owner);
    return mask;
}

}  // namespace ui
