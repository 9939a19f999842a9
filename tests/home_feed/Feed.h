#pragma once
#include "catalogue/stones/Register.h"
#include "catalogue_brands/Slabs.h"
#include "home/feed/Register.h"
#include "scene/library/Register.h"

// The home page under the main menu, with the real model of the home shell.
class FeedTest : public SlabTest {
 protected:
    FeedTest() {
        static const bool registered = (scene::RegisterLibrary(), catalogue::RegisterStones(), home::RegisterFeed(), true);
        EXPECT_TRUE(registered);
        scene::BindLibrary(context);
        catalogue::BindStones(context);
        home::BindFeed(context);
    }
    engine::Inject<models::IHomePageModel> shell;
};
