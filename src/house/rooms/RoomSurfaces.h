#pragma once
#include "scene/core/ReviseMesh.h"

namespace house {

// A floor or a wall of a drawn house. It lies a hair before the plaster, and shows once there is stone on it.
class HouseSurface : public scene::ReviseMesh {
    Q_OBJECT
 public:
    HouseSurface(engine::Node* node, scene::ReviseType type);
    bool HasStone() const { return Board().origin != records::BoardOrigin::DEFAULT; }
    void ShowStone();  // or the light that a tool puts on it
};

// One face of a wall. Boards lie along it, whichever way it runs.
class ReviseWallMesh : public HouseSurface {
    Q_OBJECT
 public:
    explicit ReviseWallMesh(engine::Node* node) : HouseSurface(node, scene::ReviseType::DataGenWall) {}
    // The straight wall that the room sees, which others may meet from behind: stone lies on its parts as on one.
    struct Run {
        float before = 0, length = 0;  // metres at the left of this part, and of all
        bool operator==(const Run&) const = default;
    };
    void SetRun(const Run& run) { _run = run; }

 private:
    Layout Lay(const engine::Mesh& mesh, const records::ApplyBoard& board) const override;
    Run _run;
};

// The floor of a room, which is there twice: in the room, and on the plan. Stone lies on both alike.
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
