#include "data/SqlMgr.h"
#include "models/SceneSignals.h"
#include "patterns/Register.h"
#include "scene/Register.h"
#include "scene/camera/Hots.h"
#include "scene_core/Room.h"

using namespace engine;
using namespace scene;

namespace {

class Marks : public RoomTest {
 protected:
    Marks() {
        BindCamera(context);
        place.setSize(TestStage().Canvas()->size());
    }
    QQuickItem* FloorMark() const { return place.childItems().value(0); }
    QQuickItem* Mark() const { return place.childItems().value(1); }  // that of the wall
    static Node* Anchor() { return Surface("CoreHT")->GetNode()->Find(QStringLiteral("Hot")); }
    // The distance on the screen between the foot of the mark and its place in the room.
    double Off() const {
        const QPointF foot = Mark()->position() + QPointF(Mark()->width() / 2, Mark()->height());
        return (Screen::FromItem(foot, &place) - Camera::Main()->WorldToScreen(Anchor()->Position()).toVector2D())
            .length();
    }
    static QString Name(const QQuickItem* mark) { return mark->property("text").toString(); }

    QQuickItem place{TestStage().Canvas()};
};

TEST_F(Marks, StandBeforeTheirSurfaceAndNameItsStone) {
    Open("1001");
    EXPECT_TRUE(ISActiveHot());
    EXPECT_FALSE(GetHotDatas(1));
    ViewHotApplyBoard(true, &place);
    ASSERT_EQ(place.childItems().size(), 2);
    EXPECT_EQ(Name(FloorMark()), QStringLiteral("云朵白"));
    EXPECT_EQ(Name(Mark()), QStringLiteral("金川云白"));
    Pass(0.5);
    Shot("marks");

    // The mark keeps its place in every frame while the view turns.
    Swipe({{{1500, 700}, {-60, 20}}});
    EXPECT_LT(Off(), 0.1);
    Node* eye = Camera::Main()->GetNode()->ParentNode();
    for (int i = 0; i < 3; ++i) Swipe({{{1800, 700}, {-1500, 0}}});
    EXPECT_LT(eye->Forward().z(), 0);
    EXPECT_GT(Mark()->x(), 100000);  // it is behind the user
    for (int i = 0; i < 3; ++i) Swipe({{{300, 700}, {1500, 0}}});
    EXPECT_LT(Off(), 0.1);

    Manager().RaycastChangeProduct(Stone("5220"), Place(Surface("CoreHT")));
    Pass(0.1);
    EXPECT_EQ(Name(Mark()), QStringLiteral("松林绿"));
    EXPECT_EQ(Mark()->property("size").toString(),
              QStringLiteral("%1x%2").arg(Surface("CoreHT")->Board().width).arg(Surface("CoreHT")->Board().height));
    Tap(Mark());  // nothing opens yet

    const auto shared = GetHotDatas(0);
    ASSERT_TRUE(shared && shared->size() == 2);
    EXPECT_EQ(shared->back().id, "5220");
    const QVector3D at = Camera::Main()->WorldToScreen(Anchor()->Position());
    EXPECT_NEAR(shared->back().vector_x.toDouble(), at.x(), 0.1);
    EXPECT_NEAR(shared->back().vector_y.toDouble(), 1536 - at.y(), 0.1);
    // The shared places are the same whatever shape the window has, for example beside another application.
    for (const QSize window : {QSize(1280, 800), QSize(720, 960)}) {
        Resize(window);
        const auto other = GetHotDatas(0);
        EXPECT_NEAR(other->back().vector_x.toDouble(), shared->back().vector_x.toDouble(), 0.1);
        EXPECT_NEAR(other->back().vector_y.toDouble(), shared->back().vector_y.toDouble(), 0.1);
    }
    Resize({1280, 960});

    Surface("CoreHT")->Hide();
    EXPECT_EQ(GetHotDatas(0)->size(), 1u) << "nobody sees the wall";

    ViewHotApplyBoard(false, &place);
    EXPECT_TRUE(place.childItems().isEmpty());
    EXPECT_FALSE(GetHotDatas(0));
}

// A slab covers the wall here, as in the tutorial. The mark must name that slab, because the wall's own stone would
// mislead.
TEST_F(Marks, NameWhatCoversTheirSurface) {
    patterns::Bind(context);
    Open("1001");
    ViewHotApplyBoard(true, &place);
    records::SceneProduct slab = Stone("5220");
    slab._isSlab = true;
    std::tie(slab._width, slab._height) = std::pair(4050, 2950);
    ASSERT_TRUE(Manager().RaycastChangeProduct(slab, Place(Surface("CoreHT"))));
    Settle();
    EXPECT_NE(Surface("CoreHT")->Board().id, "5220");
    EXPECT_EQ(Name(Mark()), QStringLiteral("松林绿"));
    const auto shared = GetHotDatas(0);
    EXPECT_TRUE(shared && shared->size() == 2 && shared->back().id == "5220");

    Manager()._hpList[0]->Delete();
    // The matching tool also lays a slab that gets its stone later.
    Manager()._operateSystem.SetState(OperateType::Hp);
    testing_ui::TapAt(Screen::ToItem(Place(Surface("CoreHT")), TestStage().contentItem()));
    Settle();
    EXPECT_EQ(Manager()._hpList.size(), 1u);
    EXPECT_EQ(Name(Mark()), QStringLiteral("金川云白"));
}

TEST_F(Marks, ShowWhetherThereAreSuppliers) {
    Open("1001");
    ViewHotApplyBoard(true, &place);
    const Inject<models::IUserModel> user;
    const QString id = Surface("CoreHT")->Board().BoardId();
    const bool has = data::SqlMgr::Instance().HasSupplier(id);
    EXPECT_TRUE(has);
    for (const int shows : {1, 0, 1}) {
        user->ShowSupplier = shows;
        Pass(0.02);
        EXPECT_EQ(Mark()->property("supplier").toBool(), shows == 1);
    }
}

TEST_F(Marks, GoWithTheRoom) {
    Open("1001");
    TakeLog();  // the room's page is not part of this program
    ViewHotApplyBoard(true, &place);
    Dispatch<models::SceneQuitSignal2Cmd>();
    Pass(0.1);
    EXPECT_TRUE(place.childItems().isEmpty());
    EXPECT_TRUE(TakeLog().isEmpty());
}

}  // namespace
