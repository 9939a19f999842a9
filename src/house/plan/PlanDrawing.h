#pragma once
#include "house/model/HouseMgr.h"
#include "house/plan/Labels.h"

namespace house {

// The plan as it is seen: walls, corners, the areas of rooms, and rulers on the four sides of the house.
class PlanDrawing {
 public:
    PlanDrawing(const HouseMgr& house, engine::Node* plan);
    static constexpr float WALL_LENGTH = 0.06f;  // width of a drawn wall, metres

    // Call this after the plan has changed. `unit`: the metres that a unit of the screen covers.
    void Create2DObjects(float unit);
    // Call this after the zoom has changed. Returns how far the numbers reach beyond the rulers.
    float DrawStaffGauge(float unit);

 private:
    float DrawStaffGaugeBy(int side, float unit);
    const HouseMgr& _house;
    engine::Node *_walls, *_corners;
    engine::Line *_spans, *_ticks;
    std::vector<QVector3D> _spanPoints, _tickPoints;
    Labels _areas, _lengths;
};

// The wall that a finger draws, with its length beside it.
class DrawingWall {
 public:
    explicit DrawingWall(engine::Node* plan);
    void SetDrawingWall(QVector2D from, QVector2D to, float unit);
    void ClearRule();  // leaves only the wall, without its length
    void Hide();

 private:
    engine::Node* _band;
    engine::Line* _ruler;
    Labels _length;
};

}  // namespace house
