/*
 * Lays a waiting cover over all pages, from a plain one to one that the user can close, each built
 * on the one before. A closed cover is destroyed, and Uncover reads from that whether the answer
 * is still wanted.
 */
#include "ui/WaitingMask.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"

namespace ui {

QQuickItem* Cover(QObject* owner, const QString& text) {
    QQuickItem* mask = engine::Templates::Create(QStringLiteral("UI/Shared/WaitingMask"),
                                                 engine::Stage::Current()->Overlay(), {{QStringLiteral("text"), text}});
    // The overlay stays the visual parent; the QObject parent only makes the cover die with its
    // owner.
    if (mask) mask->setParent(owner);
    return mask;
}

QQuickItem* CoverIfLong(QObject* owner, const QString& text) {
    QQuickItem* mask = Cover(owner, text);
    if (mask) mask->setProperty("patient", true);
    return mask;
}

QQuickItem* CoverUntilAnswer(QObject* owner, const QString& text) {
    QQuickItem* mask = CoverIfLong(owner, text);
    // Without a cover there is no button to wire.
    if (!mask) return nullptr;
    auto close = engine::Child<engine::UIButton>(mask, u"Card/Button_Close");
    close->setVisible(true);
    close->SetOnClick([mask] { engine::Destroy(mask); });
    return mask;
}

bool Uncover(QQuickItem* mask) {
    // Read before Destroy, which would change the answer.
    const bool waits = engine::InService(mask);
    if (waits) engine::Destroy(mask);
    return waits;
}

}  // namespace ui
