#pragma once
#include "engine/core/Task.h"
#include "geometry/Tessellator.h"

namespace geometry {

// Nodes with meshes that are made while the application runs, and small operations on nodes and points. Angles are
// degrees. To remove one node, call engine::Destroy.
struct KTools {
    using Points = std::vector<QVector3D>;
    using Holes = std::vector<Points>;

    // One picture over four points: its lower left corner lies at the first one, its lower right one at the fourth.
    static engine::MeshPtr Quad(const Points& points);
    static engine::Node* GenerateMeshObj(const Points& points, engine::Node* parent, QVector3D localPosition,
                                         const QString& layer);
    static void RefreshMeshObj(const Points& points, engine::Node* node);
    // A strip between two rails of equal length, for the border lines: u runs from the second to the first, v along
    // them.
    static engine::Node* GenerateMesh(const Points& dList, const Points& tList, engine::Node* parent,
                                      engine::MaterialPtr material, const QString& name);

    // Both give the node a new mesh from a flat outline with holes: ResetMesh with UVs in x and y, CreateMesh with box
    // UVs from the node's place in the world. An outline without area leaves an empty mesh.
    static void ResetMesh(const Points& outline, const Holes& holes, engine::Node* node);
    static void CreateMesh(const Points& outline, const Holes& holes, engine::Node* node);
    // A new node with such a mesh and box UVs, which rays pass through.
    static engine::Node* CreateMeshObject(const Points& outline, const Holes& holes, engine::Node* parent,
                                          const QString& name, const QString& layer);
    // Plain plaster, a new copy for each caller.
    static engine::MaterialPtr WallMaterial();

    static void DestroyAllChildren(engine::Node* parent);
    static void ActiveAllChildren(engine::Node* parent, bool active);
    // Sets the layer of the node and of all below it, except inactive nodes and what lies below these.
    static void SetLayer(engine::Node* node, const QString& layer);
    // The box round all active meshes from the node down, in the world; without size when there is none.
    static engine::Bounds GetBounds(engine::Node* node);

    struct Centre {
        QVector3D point;      // the mean of the points
        float distance = 10;  // from the first point to the one farthest from it
    };
    static Centre GetCenterWithPoints(const Points& points);
    // The points of a plan on the ground of the 3D world, divided by `ratio`.
    static Points Get3DPointsList(const std::vector<QVector2D>& plan, float ratio = 1);

    static float AngleBetween(QVector2D v);                // from the x axis, 0 to 90, whichever way x points
    static float AngleBetweenForward2Vector(QVector3D v);  // heading on the ground; straight ahead is 360
    static float GetArcPointAngleWithCenter(QVector3D point,
                                            QVector3D centre);  // seen from the front: clockwise, up is 360
    // The centre of the circle through three points, in x and y; nothing when they lie on a line.
    static std::optional<QVector3D> GetCircleCenter(QVector3D p1, QVector3D p2, QVector3D p3);
    // Where a line meets a plane, before or behind its point; nothing when it runs beside it.
    static std::optional<QVector3D> GetLinePlaneInter(QVector3D point, QVector3D direction, QVector3D planePoint,
                                                      QVector3D planeNormal);
    // The same for many points; none when they run beside the plane.
    static Points GetCSVLinePlaneIntro(const Points& points, QVector3D direction, QVector3D planePoint,
                                       QVector3D planeNormal);
    // The distance from which a camera sees all of a box; -1 for a box without size.
    static float GetCameraDistance(const engine::Bounds& bounds, float fieldOfView);
    static int Clip(float value) { return value > 0 ? 1 : value < 0 ? -1 : 0; }

    // A picture file, read and decoded on a worker; null when there is none.
    static engine::Async<engine::TexturePtr> LoadFromStreamingAsset(const QString& path);
};

}  // namespace geometry
