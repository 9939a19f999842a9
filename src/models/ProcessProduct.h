#pragma once
#include "data/PaveRows.h"

namespace models {

// The kinds of waterjet schemes: patterns that repeat, medallions, border lines.
enum class PaveType { MAGIC = 1, MOSAIC, WAVE_GUIDE };

// A waterjet scheme as its library lists it and its editor opens it, made of the row of a pattern or of a border line.
// Without an id, it stands for no scheme.
struct ProcessProduct {
    QString id;
    PaveType _paveType = PaveType::MAGIC;
    int style_id = 0;
    QString thumb, name, cad;
    int _is_down = 0, _is_collect = 0;
    int width = 0, height = 0;  // millimetres
    int count = 0;              // blocks to fill with stone
    int type = 0;  // 1: the scheme comes with a 3D model. Border lines of 2 and above are built in and need no package
    qint64 sort = 0, _downTime = 0, _topTime = 0, _createTime = 0;

    ProcessProduct() = default;
    explicit ProcessProduct(const data::TPave& row);
    explicit ProcessProduct(const data::TWaveGuide& row);
    // The folder of its package. It is unique; the id is not, because border lines are counted apart.
    QString Folder() const;
};

}  // namespace models
