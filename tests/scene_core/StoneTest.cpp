#include "scene_core/Room.h"

using namespace scene;
using records::SchemeType;

namespace {

class Stones : public RoomTest {};

TEST_F(Stones, LieOnTheSurfaceUnderTheFinger) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    ASSERT_TRUE(floor);
    testing_ui::Shot("room-living");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), Place(floor)));
    EXPECT_EQ(floor->Board().id, "5219");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5220"), Place(Surface("CoreHT"))));
    Until([] { return false; }, 1);
    testing_ui::Shot("room-laid");
    for (auto [name, scheme] : {std::pair("four", SchemeType::FourPiece), {"criss", SchemeType::CrissCross}, {"disorder", SchemeType::Disorder}, {"stitch", SchemeType::CrossStitch}}) {
        Manager().ChangeSchemeType(floor, scheme);
        Manager().ChangeSchemeType(Surface("CoreHT"), scheme);
        Until([] { return false; }, 1);
        testing_ui::Shot(QStringLiteral("room-") + name);
    }
}

}  // namespace
