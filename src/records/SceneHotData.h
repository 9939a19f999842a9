#pragma once
#include <QVector3D>

#include "records/ApplyBoard.h"

namespace records {

// A mark in a shared room: the stone that lies there, and where.
struct SceneHotData {
    QString name, id;
    int width = 0, height = 0;
    QString vector_x, vector_y, vector_z;

    SceneHotData() = default;
    SceneHotData(const ApplyBoard& board, QVector3D at)
        : name(board.name),
          id(IsDesImage(board.origin) ? board.id : QString()),
          width(board.width),
          height(board.height),
          vector_x(QString::number(at.x())),
          vector_y(QString::number(at.y())),
          vector_z(QString::number(at.z())) {}
};
BOOST_DESCRIBE_STRUCT(SceneHotData, (), (name, id, width, height, vector_x, vector_y, vector_z))

}  // namespace records
