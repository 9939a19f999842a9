#pragma once
#include "diy/model/HouseMgr.h"

// Where a finger on the plan points to. All distances are metres.
namespace house {

// A wall end, a wall, or the place that is level with corners: the nearest wall within reach wins. Elsewhere the point
// itself.
QVector2D CalcualteAttachCorner(const HouseMgr& house, QVector2D point, float reach = 0.2f);

// A wall that is all but level or upright becomes so.
QVector2D DrawLockerTo90Deg(QVector2D from, QVector2D to);

}  // namespace house
