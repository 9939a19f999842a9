#include "Library.h"

using namespace engine;

TEST_F(LibraryTest, FiltersNarrowTheList) {
    auto* page = Open();
    ASSERT_TRUE(page);
    testing_ui::Look("scenes-new");
}
