#pragma once
#include "house/model/HouseMgr.h"

// Where a finger on the plan points to. All distances are metres; `reach` is how far off it may be, kReach at least.
namespace house {

constexpr float kReach = 0.2005f;  // so that 200 mm are within

// A wall end, a wall, or the place that is level with corners: the nearest wall within reach wins. Elsewhere the point
// itself.
QVector2D CalcualteAttachCorner(const HouseMgr& house, QVector2D point, float reach);

// A wall that is all but level or upright becomes so.
QVector2D DrawLockerTo90Deg(QVector2D from, QVector2D to, float reach);

// What a wall meets that leads there, so that rooms close as they are measured: a corner within reach, which may make
// it lean a little, or the wall that it nearly reaches or just passes.
std::optional<QVector2D> MeetWalls(const HouseMgr& house, QVector2D from, QVector2D to);

// Where the wall ends that a finger leads.
QVector2D EndOfWall(const HouseMgr& house, QVector2D from, QVector2D finger, float reach);

}  // namespace house
