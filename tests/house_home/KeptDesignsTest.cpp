/*
 * Opens a stored room design and a stored house design and checks that the program would still
 * save what the stored text holds. Text reads a design and puts the stones, pictures and border
 * model it names on the device, so it has to run before the design is opened. Compare walks the
 * old and the new JSON side by side, while Expect looks at the loaded enum values, since equal
 * numbers in both texts would not show that a number still means the same kind of stone or
 * pattern.
 */
#include <QRegularExpression>

#include "House.h"
#include "models/SceneSignals.h"
#include "patterns/Register.h"
#include "scene/board/TextureUtil.h"

using records::BoardOrigin, records::BoardSource, records::HpType;
using enum records::BoardType;
using enum records::SchemeType;

namespace {

// The files in designs/ are like those of customers: they were saved once, and only folders and ids were given other
// names. Every later version of the program must open them, so they are never made anew.
class KeptDesigns : public HouseTest {
 protected:
    KeptDesigns() { patterns::Bind(context); }

    // Reads a design, and puts on this device what it names: stones of the catalogue, pictures of own products, the
    // model of a border.
    static QString Text(const QString& name) {
        using util::FileUtil;
        const auto text = QString::fromUtf8(FileUtil::ReadByte("tests/house_home/designs/" + name));
        // An id is taken up to its last leading digit, so "id": "5202" gives 5202. The path of an
        // own product is caught with its closing slash, because the picture names are appended to
        // it directly.
        static const QRegularExpression stone("\"id\": \"(\\d+)"), own("\"/device/(.*/own-.*/)\"");
        for (const auto& found : stone.globalMatch(text)) Stone(found.captured(1));
        for (const auto& found : own.globalMatch(text)) {
            for (const char* picture : {"picture.png", "Z.jpg", "B.jpg"})
                FileUtil::SaveFile(util::Util::DataPath() + found.captured(1) + picture,
                                   FileUtil::ReadByte("sample/art/catalogue/stones/chitao.jpg"));
        }
        FileUtil::ExtractZipFile(STONE_WORLD "/files/border/502/502.zip", {}, util::Util::GetWaveGuidePath("502"));
        return text;
    }

    // Checks that the program would now save everything that the text has.
    static void Compare(const QJsonValue& text, const QJsonValue& now, const QString& member = {}) {
        // Only the members of the old text are walked, so new ones may be added freely. One that
        // is gone reads as undefined from now and fails the type check. The failed check ends this
        // call alone, so the neighbours are still compared.
        const std::string name = member.toStdString();
        ASSERT_EQ(text.type(), now.type()) << name;
        if (text.isObject()) {
            for (const QString& key : text.toObject().keys()) Compare(text[key], now[key], member + u'/' + key);
        } else if (text.isArray()) {
            const qsizetype count = text.toArray().size();
            // An array has to keep its length and its order, unlike an object, which may grow.
            ASSERT_EQ(count, now.toArray().size()) << name;
            for (qsizetype i = 0; i < count; ++i) Compare(text[i], now[i], member + u'/' + QString::number(i));
        } else if (text.isDouble()) {
            // The remainder drops whole turns: 350 against -10 differs by 360, which leaves 0. For
            // other numbers the step of 1e9 is so large that the plain difference is left.
            const double turn = member.contains(u"/angle/") ? 360 : 1e9;  // half a turn is the same either way
            EXPECT_NEAR(std::remainder(text.toDouble() - now.toDouble(), turn), 0, 1e-3) << name;
        } else {
            EXPECT_EQ(text.toVariant().toString().toStdString(), now.toVariant().toString().toStdString()) << name;
        }
    }
    static void Compare(const QString& text, const QJsonValue& now) {
        Compare(QJsonDocument::fromJson(text.toUtf8()).object(), now);
    }

    // The meaning of the numbers in the text of a stone; Expect checks that they still have it.
    struct Laid {
        const char* place;
        records::BoardType kind;
        records::SchemeType scheme;
        BoardOrigin origin = BoardOrigin::CUSTOMIZE;
        BoardSource source = BoardSource::DEFAULT;
    };
    static void Expect(const records::SceneInfoCnvrtObj& now, const std::vector<Laid>& stones,
                       const std::vector<HpType>& patterns) {
        std::map<QString, records::ApplyBoard> boards;
        std::vector<HpType> types;
        // Surfaces and the pieces of patterns go into one map by their full name, so that a single
        // list can name both, such as Room/Floors/Floor and medallion/Strip. The patterns
        // themselves are compared in the order of hpList.
        for (const records::MeshInfo& surface : now.list) boards[surface.fullName] = surface.board;
        for (const records::HpInfo& pattern : now.hpList) {
            types.push_back(pattern.hpData->type);
            for (const records::MeshInfo& piece : pattern.dict) boards[piece.fullName] = piece.board;
        }
        EXPECT_EQ(types, patterns);
        for (const Laid& laid : stones) {
            const records::ApplyBoard& board = boards[laid.place];
            EXPECT_EQ(board._boardType, laid.kind) << laid.place;
            EXPECT_EQ(board._schemeType, laid.scheme) << laid.place;
            EXPECT_EQ(board.origin, laid.origin) << laid.place;
            EXPECT_EQ(board.boardSource, laid.source) << laid.place;
        }
    }
};

TEST_F(KeptDesigns, OfARoomOpen) {
    data::TSceneSavedCase design;
    design.id = "1";
    design.sceneInfo = Text("room.json");
    Sql().InsertOrReplace(design);
    Install("1001");
    data::SceneSaved listed(*Scene("1001"));
    // The entry of the list is scene 1001 under the id of the row stored above, which ties the two
    // together when it is opened.
    listed.id = design.id;
    Dispatch<models::SceneSavedOpenSignal2Cmd>(*Scene("1001"), listed);
    ASSERT_TRUE(Until([] { return util::AppConst::InScene; }));
    Settle(0.3);
    EXPECT_FALSE(Box()) << "all stones are found";
    const records::SceneInfoCnvrtObj now = Manager().GetDesign();
    Compare(design.sceneInfo, ToJson(now));
    Expect(
        now,
        {{"Room/Floors/Floor", WAVE_GUIDE_CORNER, CrissCross, BoardOrigin::COMMON, BoardSource::PORDUCT},
         {"Room/Walls/Wall_Left", DEFAULT, Disorder, BoardOrigin::ENTERPRISE, BoardSource::PORDUCT},
         {"Room/Walls/Wall_Right", DEFAULT, CrossStitch},
         {"Room/Walls/Wall_Rear", DEFAULT, SeamLess, BoardOrigin::COMMON, BoardSource::PRODUCT_MATERIAL},
         {"Room/Walls/Wall_Back", Cut, Disorder, BoardOrigin::CUSTOMIZE, BoardSource::PORDUCT},
         {"Room/Walls/Deletable/CoreHT", DEFAULT, StretchAll_All, BoardOrigin::COMMON, BoardSource::PRODUCT_MATERIAL},
         {"Room/Counters/Console", DEFAULT, Tiling, BoardOrigin::DEFAULT},
         {"medallion/Strip", Cut_Tiling, Tiling},
         {"medallion/Middle", Cut_Disorder, Tiling},
         {"medallion/Inner", Cut_Four, Tiling},
         {"carpet/Center", Magic, Tiling},
         {"border/Strip", WAVE_GUIDE_CS, FourPiece},
         {"parquet/Center", MOSAIC, StretchAll},
         {"painting/Center", SSH, StretchAll, BoardOrigin::COMMON, BoardSource::PRODUCT_MATERIAL}},
        {HpType::Five, HpType::One, HpType::Six, HpType::Two, HpType::PinHua, HpType::Single});
    // This type belongs to the pattern and not to one of its pieces, so Expect does not see it.
    // Index 2 is the pattern Six in the list above.
    EXPECT_EQ(now.hpList.at(2).hpData->boardType, WAVE_GUIDE_MODEL);
    const records::ApplyBoard& cut = Surface("Wall_Back")->Board();
    EXPECT_EQ(WriteJson(board::TextureUtil::CutOf(cut).value_or(records::CutInfo())), cut._info) << "its joints";
}

TEST_F(KeptDesigns, OfAHouseOpen) {
    OpenHouse();
    data::THouseDesign design;
    design.info = Text("house.json");
    // It refers to design instead of copying it, so the second call sends the text as changed by
    // then.
    const auto open = [&] {
        Dispatch<DesignOpenSignal2Cmd>(DesignsOperate::Open, design);
        Settle(0.3);
    };
    open();
    EXPECT_FALSE(Box()) << "all stones are found";
    const QString whole = design.info;
    const records::DesignDM now = HouseScene::Instance()->GetDesignDM();
    Compare(whole, ToJson(now));
    Expect(now.info,
           {{"3D/room_1/WallParent/out2", DEFAULT, FourPiece, BoardOrigin::COMMON, BoardSource::PRODUCT_MATERIAL},
            {"two-rings/Center", MultiPiece, Tiling},
            {"two-rings/Middle", MultiPiece_SINGLE_TILLING, Tiling},
            {"tile/Center", Paving, Tiling}},
           {HpType::Four, HpType::Three, HpType::HuaPian});

    // A design whose surfaces are damaged leaves the plan as it is.
    design.info.replace("\"list\"", "\"lost\"");
    open();
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), u"户型数据不存在");
    Answer();
    // The comparison is with the text of the first opening, kept before design.info was changed.
    Compare(whole, ToJson(HouseScene::Instance()->GetDesignDM()));
}

}  // namespace
