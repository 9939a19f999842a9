#include "records/DesignDM.h"
#include "records/GraniteSettingData.h"
#include "records/ModelProducts.h"
#include "testing/Testing.h"

using namespace records;

TEST(SavedDesign, ComesBackWithItsPatterns) {
    DesignDM design;
    design.houseDM = HouseDM{{{1, "0.5", "2"}}, {{0, 1, 2, {}, false}}, {{{1}, {0}, "未命名", true}}, {}};
    HpInfo pattern{std::make_shared<HpData>(), {3, 4, 0}, {0, 90, 0}, {}};
    pattern.dict["Center"].board.id = "17";
    pattern.dict["Center"].boardDisplacement = {0.3f, 0, 0.1f};
    design.info.hpList.push_back(pattern);

    const QJsonObject json = engine::ToJson(design).toObject();
    EXPECT_TRUE(json["goodsDMList"].isNull());
    EXPECT_TRUE(json["houseDM"]["Walls"][0]["Width"].isNull());
    const QJsonValue position = json["info"]["hpList"][0]["position"];
    EXPECT_EQ(position["magnitude"].toDouble(), 5);
    EXPECT_TRUE(position["normalized"].isObject() && position["normalized"]["normalized"].isUndefined());

    const auto back = engine::ParseJson<DesignDM>(engine::WriteJson(design));
    ASSERT_TRUE(back && back->houseDM && back->info.hpList.size() == 1 && !back->goodsDMList);
    const HpInfo& read = back->info.hpList[0];
    EXPECT_EQ(read.hpData->guid, pattern.hpData->guid);
    EXPECT_EQ(read.position, pattern.position);
    EXPECT_EQ(read.dict["Center"].board.id, "17");
    EXPECT_EQ(read.dict["Center"].boardDisplacement, QVector3D(0.3f, 0, 0.1f));
    EXPECT_EQ(back->houseDM->Corners[0].Y, "2");
}

TEST(ApplyBoard, IsKnownByWhatItWasMadeFrom) {
    ApplyBoard board;
    board.id = "own";
    board.sourceId = "stone";
    board.hash = "floor";
    for (auto [origin, source, id] : {std::tuple(BoardOrigin::CUSTOMIZE, BoardSource::PORDUCT, "stone"),
                                      std::tuple(BoardOrigin::CUSTOMIZE, BoardSource::PRODUCT_MATERIAL, "own"),
                                      std::tuple(BoardOrigin::COMMON, BoardSource::PORDUCT, "own")}) {
        board.origin = origin;
        board.boardSource = source;
        EXPECT_EQ(board.BoardId(), id);
    }
    EXPECT_EQ(board.Copy().id, "own");
    EXPECT_EQ(board.Copy().hash, "");
}
