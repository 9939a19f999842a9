#pragma once
#include <QPointF>
#include <QQuickItem>
#include <QSizeF>
#include <QVector2D>

namespace engine {

// Places on the screen, as domain code counts them: 2048 wide whatever the device, origin bottom left. Cameras, fingers
// and pointer events use them; the canvas of the interface has the same unit but counts from the top.
namespace Screen {

QSizeF Size();
// A place on the screen as a point of the item, and back.
QPointF ToItem(QVector2D screen, const QQuickItem* item);
QVector2D FromItem(QPointF point, const QQuickItem* item);

}  // namespace Screen

}  // namespace engine
