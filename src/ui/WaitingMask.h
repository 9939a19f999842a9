#pragma once
#include <QQuickItem>

namespace ui {

// Covers all pages with a text while nobody may go on. It goes when it is destroyed, or with its owner.
QQuickItem* Cover(QObject* owner, const QString& text);

}  // namespace ui
