/*
 * Converts between screen places, whose y grows upwards, and points of an item, by way of the
 * current stage's canvas. Without a stage the size is a fixed 4:3 one, and places are only
 * flipped.
 */
#include "engine/scene/Screen.h"

#include "engine/ui/Stage.h"

namespace engine::Screen {

QSizeF Size() {
    const Stage* stage = Stage::Current();
    return stage ? stage->Canvas()->size() : QSizeF(Stage::kWidth, Stage::kWidth * 0.75);
}

QPointF ToItem(QVector2D screen, const QQuickItem* item) {
    const QPointF canvas(screen.x(), Size().height() - screen.y());
    return Stage::Current() ? item->mapFromItem(Stage::Current()->Canvas(), canvas) : canvas;
}

QVector2D FromItem(QPointF point, const QQuickItem* item) {
    const QPointF canvas = Stage::Current() ? item->mapToItem(Stage::Current()->Canvas(), point) : point;
    return QVector2D(float(canvas.x()), float(Size().height() - canvas.y()));
}

}  // namespace engine::Screen
