#pragma once
#include "catalogue/Register.h"
#include "catalogue_brands/Slabs.h"
#include "home/Register.h"
#include "scene/Register.h"

// The home page under the main menu.
class FeedTest : public SlabTest {
 protected:
    FeedTest() {
        scene::BindLibrary(context);
        catalogue::BindStones(context);
        home::BindFeed(context);
    }
};
