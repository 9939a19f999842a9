#pragma once
#include "catalogue/stones/Register.h"
#include "catalogue_brands/Slabs.h"
#include "home/feed/Register.h"
#include "scene/library/Register.h"

// The home page under the main menu.
class FeedTest : public SlabTest {
 protected:
    FeedTest() {
        scene::BindLibrary(context);
        catalogue::BindStones(context);
        home::BindFeed(context);
    }
};
