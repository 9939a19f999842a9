#pragma once
#include "catalogue_brands/Slabs.h"
#include "home/feed/Register.h"

// The home page under the main menu, with the real model of the home shell.
class FeedTest : public SlabTest {
 protected:
    FeedTest() {
        static const bool registered = (home::RegisterFeed(), true);
        EXPECT_TRUE(registered);
        home::BindFeed(context);
    }
    engine::Inject<models::IHomePageModel> shell;
};
