#include "models/SearchModel.h"

#include "testing/Testing.h"

using models::ISearchModel;

TEST(SearchModel, SuggestionsTakeTurns) {
    ISearchModel search;
    EXPECT_EQ(search.GlobalKey(), "");
    search.SetGlobalKey("客厅,现代,洞石");
    for (const char* key : {"客厅", "现代", "洞石", "客厅", "现代"}) EXPECT_EQ(search.GlobalKey(), key);
    search.SetGlobalKey("黑金,玉石");
    EXPECT_EQ(search.GlobalKey(), "黑金");
}

TEST(SearchModel, TheLatestThirtySearchesAreKept) {
    ISearchModel search;
    for (int i = 1; i <= 31; ++i) search.AddHisKey(QString::number(i));
    search.AddHisKey("20");
    const QStringList keys = ISearchModel().HisKeys();  // after a restart
    EXPECT_EQ(keys.size(), 30);
    EXPECT_EQ(keys.first(), "20");
    EXPECT_EQ(keys.count("20"), 1);
    EXPECT_EQ(keys.last(), "2");
    search.ClearHisKey();
    EXPECT_TRUE(search.HisKeys().isEmpty());
}
