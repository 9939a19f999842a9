/*
 * Cuts the stone on a wall or floor into pieces and checks the new board, its picture, the stored
 * product and the undo steps. The helper Cut sets the tool with its measures and taps the surface;
 * the work ends later, so the tests wait for the board to become a cut one or for a message box. A
 * successful cut adds a row and a folder for a product of the user and is one step to undo. A
 * failed one leaves neither such a row nor a change of the scene.
 */
#include "scene/board/TextureUtil.h"
#include "scene/core/Cut.h"
#include "scene_core/Room.h"

using namespace scene;
using records::BoardType, records::CutPara, records::GapEffectType, records::GapType;

namespace {

class Cutting : public RoomTest {
 protected:
    // Chooses the tool, and taps the surface.
    static void Cut(ReviseMesh* surface, const CutPara& para) {
        // The state must be set before the tap, which carries no measures itself. Afterwards the
        // tool is put away, whether or not the cut succeeds.
        Manager()._operateSystem.SetState(OperateType::CutSizeSet, para);
        engine::PointerEvent tap;
        tap.position = Place(surface);
        surface->OnPointerClick(tap);
        EXPECT_EQ(Manager()._operateSystem.Current(), OperateType::None);
    }
    static std::vector<data::TCustomizeProduct> OwnProducts() {
        return Sql().QueryList<data::TCustomizeProduct>("select * from TCustomizeProduct");
    }
    static QStringList Folders() {
        return QDir(util::Util::CustomizeProductPath()).entryList(QDir::AllEntries | QDir::NoDotAndDotDot);
    }
};

TEST_F(Cutting, ABoardBecomesPiecesInTrueSize) {
    Open("1001");
    ReviseMesh* wall = Surface("CoreHT");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), Place(wall)));
    Settle();
    // This is a copy, since the wall's own board changes with the cut.
    const records::ApplyBoard slab = wall->Board();

    const CutPara para{
        .pieceSize = {600, 300}, .gapType = GapType::Flat, .gapEffectType = GapEffectType::CrissCross, .gapWidth = 10};
    Cut(wall, para);
    ASSERT_TRUE(Until([&] { return wall->Board()._boardType == BoardType::Cut; }));
    Settle();
    Shot("cut-wall");

    // The slab has whole pieces only, each as large as asked for, in pairs of rows.
    const records::ApplyBoard& cut = wall->Board();
    // Integer division drops what is left over: a width of 2700 would give 2400. In height two
    // rows of 300 count as one unit, so 1500 would give 1200.
    EXPECT_EQ(cut.width, slab.width / 600 * 600);
    EXPECT_EQ(cut.height, slab.height / 600 * 600);
    const auto picture = wall->GetNode()->GetMaterial()->GetTexture();
    const auto info = board::TextureUtil::CutOf(cut);
    ASSERT_TRUE(info);
    EXPECT_EQ(picture->Width(), info->pieceTexWidth * (cut.width / 600));
    EXPECT_EQ(picture->Height(), info->pieceTexHeight * (cut.height / 300));
    // The 10 are measured on the slab and scale with the picture: a slab 2400 wide, drawn 1200
    // pixels wide, would have gaps of 5 pixels.
    EXPECT_NEAR(info->gapWidth, 10.0 * picture->Width() / cut.width, 1);

    const auto products = OwnProducts();
    ASSERT_EQ(products.size(), 1u);
    EXPECT_EQ(products[0].id, cut.id);
    EXPECT_EQ(products[0].name, slab.name);
    const QDir folder(util::Util::CustomizeProductPath() + cut.id);
    EXPECT_EQ(QImage(folder.filePath(products[0].material_map)).size(), picture->Image().size());
    EXPECT_EQ(QImage(folder.filePath(products[0].thumb)).width(), 256);

    UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(wall->Board().id, slab.id) << "one step";
    UndoRedoMgr::Instance().Redo();
    EXPECT_EQ(wall->Board().id, products[0].id);
}

TEST_F(Cutting, TheRoomsOwnStoneCanBeCutToo) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    const records::ApplyBoard own = floor->Board();
    // Half the width and half the height give two by two pieces, just one pair of rows. An odd
    // width of 2401 would end as 2400.
    Cut(floor, {.pieceSize = {double(own.width) / 2, double(own.height) / 2},
                .gapType = GapType::Notch,
                .gapEffectType = GapEffectType::Ver,
                .gapWidth = 12});
    ASSERT_TRUE(Until([&] { return floor->Board()._boardType == BoardType::Cut; }));
    Settle();
    Shot("cut-own-floor");
    EXPECT_EQ(QSize(floor->Board().width, floor->Board().height), QSize(own.width / 2 * 2, own.height / 2 * 2));
}

TEST_F(Cutting, WhatCannotBeCutOrKeptChangesNothing) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    const QString before = Manager().GetSceneInfo();
    // Zero, negative, too wide and too high: such sizes are passed over without a box.
    for (const QSizeF piece : {QSizeF(0, 0), QSizeF(-600, 300), QSizeF(90000, 300), QSizeF(300, 90000)}) {
        Cut(floor, {.pieceSize = piece, .gapWidth = 10});
        Pass(0.2);
    }
    EXPECT_FALSE(Box());
    floor->ChangeBoard(scene::BoardOf(Stone("5219")));
    Settle();
    ASSERT_TRUE(QFile(floor->Board().texUrl).resize(100));
    Cut(floor, {.pieceSize = {300, 300}, .gapWidth = 10});
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "图片不存在!");
    Answer();
    // Takes back the change to stone 5219. One step is enough, because the failed cut has recorded
    // none; the comparison with before at the end depends on it.
    UndoRedoMgr::Instance().Undo();

    // No room on the device: there is a file where the products should lie.
    const QString place = util::Util::CustomizeProductPath().chopped(1);
    ASSERT_TRUE(QDir(place).removeRecursively());
    ASSERT_TRUE(QFile(place).open(QIODevice::WriteOnly));
    Cut(floor, {.pieceSize = {300, 300}, .gapWidth = 10});
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "请检查设备的存储空间后重新切割");
    Answer();
    EXPECT_TRUE(OwnProducts().empty());
    EXPECT_EQ(Manager().GetSceneInfo(), before);
    QFile::remove(place);
}

}  // namespace
