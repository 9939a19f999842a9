#include "models/PageState.h"
#include "testing/Testing.h"

using models::PageState;

TEST(PageState, ASurroundShareNeedsFourFrames) {
    for (const char* number : {"0", "3", "", "many", "-12"}) {
        PageState::SetSurroundSceneShareFrames(number);
        EXPECT_EQ(PageState::SurroundSceneShareFrames(), 12) << number;
    }
}
