#include "geometry/VectorTool.h"
#include "testing/Testing.h"

TEST(VectorTool, PointsStandInARing) {
    const auto ring = geometry::VectorTool::CalulatePointCoordinates(12, 2);
    ASSERT_EQ(ring.size(), 12u);
    EXPECT_NEAR(ring[0].y(), -2, 1e-9);
    EXPECT_NEAR(ring[1].x(), 1, 1e-9);
    EXPECT_NEAR(ring[3].x(), 2, 1e-9);
}
