#pragma once
#include "house/model/HouseMgr.h"

// Finds the place that a finger on the plan means. All distances are metres; `reach` is how far off the finger may be,
// kReach at least.
namespace house {

constexpr float kReach = 0.2005f;  // a little more than 200 mm, so that 200 mm count as within reach

// The nearest end of a wall, point on a wall, or place that is level with corners. The nearest wall within reach wins.
// If there is none of these, the point itself.
QVector2D CalcualteAttachCorner(const HouseMgr& house, QVector2D point, float reach);

// Makes a wall that is almost horizontal or vertical exactly so.
QVector2D DrawLockerTo90Deg(QVector2D from, QVector2D to, float reach);

// The point where a wall from `from` to `to` should end, so that rooms close as they are measured: at a corner within
// reach, which may make the wall lean a little, or at a wall that it nearly reaches or just passes.
std::optional<QVector2D> MeetWalls(const HouseMgr& house, QVector2D from, QVector2D to);

// The end of the wall that is being drawn with this finger.
QVector2D EndOfWall(const HouseMgr& house, QVector2D from, QVector2D finger, float reach);

}  // namespace house
