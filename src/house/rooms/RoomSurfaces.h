#pragma once
#include "scene/core/ReviseMesh.h"

namespace house {

// A floor or a wall of a drawn house. It lies a hair in front of the plaster, and is visible only with stone on it.
class HouseSurface : public scene::ReviseMesh {
    Q_OBJECT
 public:
    HouseSurface(engine::Node* node, scene::ReviseType type);
    bool HasStone() const { return Board().origin != records::BoardOrigin::DEFAULT; }
    void ShowStone();  // also shows the surface when a tool highlights it
};

// One face of a wall. Boards lie along it, whichever way the wall runs.
class ReviseWallMesh : public HouseSurface {
    Q_OBJECT
 public:
    explicit ReviseWallMesh(engine::Node* node) : HouseSurface(node, scene::ReviseType::DataGenWall) {}
    // The straight wall that is visible from the room. Other walls may meet it from behind and split it: stone lies on
    // its parts as on one wall.
    struct Run {
        float before = 0, length = 0;  // metres of the wall to the left of this part; length of the whole wall
        bool operator==(const Run&) const = default;
    };
    void SetRun(const Run& run) { _run = run; }

 private:
    Layout Lay(const engine::Mesh& mesh, const records::ApplyBoard& board) const override;
    Run _run;
};

// The floor of a room. It exists twice, in the room and on the plan, and both always have the same stone.
class ReviseFloorMesh : public HouseSurface {
    Q_OBJECT
 public:
    using HouseSurface::HouseSurface;
    static void Pair(ReviseFloorMesh* one, ReviseFloorMesh* other);
    std::vector<ReviseMesh*> Together() override;
    void Follow(const ReviseMesh& other) override;

 private:
    QPointer<ReviseFloorMesh> _twin;
};

}  // namespace house
