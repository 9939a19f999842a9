/*
 * Opens the house designer for tests and gives them short ways to tap its controls, draw a sample
 * flat, lay stones and find the resulting surfaces. Plan coordinates in the helpers start at a
 * corner of the flat and are shifted by kMiddle, because the plan itself has its origin in the
 * middle of the screen. A test calls OpenHouse first, since the other helpers read the open view
 * or the current scene. For comparisons, the state of a design can be turned into text.
 */
#pragma once
#include "house/Register.h"
#include "house/rooms/HouseScene.h"
#include "house_plan/Plan.h"
#include "models/DiySignals.h"
#include "scene/Register.h"
#include "scene_core/Room.h"

using namespace engine;
using scene::ReviseMesh, scene::ReviseType, scene::SceneMgr;

// The house designer, opened as from the user's own products.
class HouseTest : public RoomTest, protected OnPlan {
 protected:
    // The commands are bound before a test body runs, as OpenHouse relies on them. The fixed size
    // matters too, since some tests compare pixel positions.
    HouseTest() {
        scene::BindCamera(context);
        scene::BindShortcuts(context);
        scene::BindMaterials(context);
        BindPlan(context);
        BindHome(context);
        BindPhoto(context);
        Resize({2048, 1536});
    }
    // A failed ASSERT_TRUE leaves only this function, so a test goes on even when the view did not
    // appear. The pause afterwards gives the house time to settle before the first tap.
    static void OpenHouse() {
        Dispatch<models::DiyOpenSignal2Cmd>(QStringLiteral("1"));
        ASSERT_TRUE(Until([] { return View(ui::DiyHomeViewUI()); }));
        Pass(0.5);
    }
    // Closes the views while the base fixture still exists, because base destructors run after
    // this one.
    ~HouseTest() override {
        ui::ViewManager::Instance().Close(ui::UIPriority::ZERO);
        Pass(0.1);
    }

    static QQuickItem* Part(const QString& path) { return Child(View(ui::DiyHomeViewUI()), path); }
    // The default argument is evaluated where Press is called, so a failing tap is reported with
    // the line of the test and not with one in this helper.
    static void Press(const QString& path, double then = 0.5,
                      std::source_location line = std::source_location::current()) {
        Tap(Part(path), line);
        Pass(then);
    }
    // 9.6 x 8.4 metres round the middle of the screen: study, bath, bedroom, living room, kitchen.
    static inline const QVector2D kMiddle{4.8f, 4.2f};
    static void DrawFlat() {
        for (const auto& [from, to] : std::vector<std::pair<QVector2D, QVector2D>>{{{0, 0}, {9.6f, 0}},
                                                                                   {{9.6f, 0}, {9.6f, 8.4f}},
                                                                                   {{9.6f, 8.4f}, {0, 8.4f}},
                                                                                   {{0, 8.4f}, {0, 0}},
                                                                                   {{5.4f, 0}, {5.4f, 8.4f}},
                                                                                   {{0, 4.8f}, {5.4f, 4.8f}},
                                                                                   {{3.6f, 4.8f}, {3.6f, 8.4f}},
                                                                                   {{5.4f, 3.6f}, {9.6f, 3.6f}}}) {
            // The qualification is needed: the Wall declared below in this class hides the one of
            // OnPlan, and it searches for a face instead of drawing. The corner (0, 0) is drawn at
            // (-4.8, -4.2).
            OnPlan::Wall(from - kMiddle, to - kMiddle);
        }
        Editor().HideCursor();
    }
    // Takes the place from the flat's corner, so (2.5, 1.5) is aimed at (-2.3, -2.7) from the
    // middle. The result is false when the stone could not be laid.
    static bool Lay(const QString& stone, QVector2D plan) {
        return Manager().RaycastChangeProduct(Stone(stone), OnPlan::Screen(plan - kMiddle));
    }
    // The face of the wall from `from` to `to` that looks to the left of this direction.
    static ReviseMesh* Wall(QVector2D from, QVector2D to) {
        const QVector2D middle = (from + to) / 2 - kMiddle;
        for (ReviseMesh* surface : Manager().Surfaces()) {
            const QVector3D centre = surface->GetNode()->GetMesh()->GetBounds().Centre();
            const QVector3D normal = surface->GetNode()->GetMesh()->Normals()[0];
            const QVector2D left = geometry::GetInvardsNormal({from, to});
            // Both faces of a wall have their centres close to its middle line, so the 20 cm alone
            // cannot tell them apart. The normal decides: the wanted face gives about 1, the
            // opposite one about -1. Swapping from and to yields the other side.
            if (surface->Type() == ReviseType::DataGenWall && geometry::XZ2XY(centre).distanceToPoint(middle) < 0.2f &&
                QVector2D::dotProduct(geometry::XZ2XY(normal), left) > 0.9f)
                return surface;
        }
        // Callers get null when no face matches, for instance before the rooms have been built.
        return nullptr;
    }
    // The floors and the sides of walls that face into the house, each with a place in front of it.
    static std::vector<std::pair<QVector2D, ReviseMesh*>> SeenFrom(const QRectF& house) {
        std::vector<std::pair<QVector2D, ReviseMesh*>> all;
        for (ReviseMesh* surface : Manager().Surfaces()) {
            const MeshPtr mesh = surface->GetNode()->GetMesh();
            // A point 20 cm in front of the surface. For the outside of an outer wall it falls
            // beyond the rectangle, which drops that face. A floor's normal points along the
            // height, which the plan ignores, so its point stays at the centre. The rectangle is
            // measured from the middle of the plan.
            const QVector2D seen = geometry::XZ2XY(mesh->GetBounds().Centre() + mesh->Normals()[0] * 0.2f);
            if (surface->GetNode()->ParentNode() && surface->Type() != ReviseType::DataGenFloor2D &&
                house.contains(seen.toPointF()))
                all.emplace_back(seen, surface);
        }
        return all;
    }
    // The stones on floors and walls, by their places.
    static QStringList Laid() {
        QStringList laid;
        for (const records::MeshInfo& info : HouseScene::Instance()->GetDesignDM().info.list)
            laid << info.fullName + u' ' + info.board.id + u' ' + QString::number(int(info.board._schemeType));
        return laid;
    }
    // Everything that was drawn, laid and placed, as a text that does not depend on its order.
    static QString Everything() {
        const records::DesignDM design = HouseScene::Instance()->GetDesignDM();
        QStringList all;
        const auto add = [&](const QString& what, QVector3D place) {
            all << what + u' ' + geometry::ToStringValue(place * 1000);
        };
        // The sum of both corners is the same whichever end was drawn first: a wall between (0, 0)
        // and (2, 0) gives (2, 0) either way.
        for (const WallPtr& wall : House().WallList())
            add(QStringLiteral("wall"), QVector3D(wall->Corner1->Point + wall->Corner2->Point));
        for (const records::GoodsDM& item : design.goodsDMList.value_or(std::vector<records::GoodsDM>()))
            add(item.id, {float(item.position.x), float(item.position.y), 0});
        for (const ReviseMesh* surface : Manager().Surfaces()) {
            const MeshPtr mesh = surface->GetNode()->GetMesh();
            // Surfaces outside the scene tree and those still bearing their default board are left
            // out. Adding the normal moves the point one metre to the front, which keeps the two
            // sides of a wall distinct.
            if (surface->GetNode()->ParentNode() && surface->Board().origin != records::BoardOrigin::DEFAULT)
                add(surface->Board().id, mesh->GetBounds().Centre() + mesh->Normals()[0]);
        }
        for (const records::HpInfo& pattern : design.info.hpList)
            add(QString::number(pattern.hpData->width), pattern.position);
        // Sorting makes two designs equal even if their parts were added in a different order.
        all.sort();
        return all.join(u'\n');
    }
};

// The least that can be created from HpBase: the overrides do nothing, and HPInfo is empty, so
// tests can use what the base class does by itself.
class Medallion : public scene::HpBase {
 public:
    explicit Medallion(Node* node) : HpBase(node) {}
    records::HpInfo HPInfo() const override { return {}; }
    void ApplyProduct(ReviseMesh&, const records::SceneProduct&) override {}
    void SetCenterStretch(records::SchemeType) override {}
    void SetSize(float, float) override {}
};
