/*
 * Checks the picture and mesh helpers that the boards are drawn with: scaling, turning, stamping
 * and framing textures, and working out texture coordinates and angles. Letter pictures make each
 * moved pixel visible, while plain textures serve where just the size or the transparency counts.
 * The tests are independent of each other; only the one for stamps works on one texture step by
 * step, because AddTexture and AddFrame change the picture they are given.
 */
#include "Letters.h"
#include "scene/board/MeshUtils.h"
#include "scene/board/TextureUtil.h"
#include "testing/Testing.h"

using namespace board;

TEST(Pictures, ScaledBySize) {
    const engine::TexturePtr wide = Texture::Make(1000, 500, Qt::gray);
    // In a box of 512 by 512, FIT_SHORT keeps the whole picture inside, FIT_LONG fills the box and
    // sticks out, and FREE gives up the proportions.
    for (auto [mode, size] : {std::pair(TextureUtil::FIT_SHORT, QSize(512, 256)),
                              {TextureUtil::FIT_LONG, QSize(1024, 512)},
                              {TextureUtil::FREE, QSize(512, 512)}}) {
        EXPECT_EQ(TextureUtil::ScaleTexture(wide, 512, 512, mode)->Image().size(), size);
    }
    // A picture that has the wanted size already is handed back as the same object.
    EXPECT_EQ(TextureUtil::ScaleTexture(wide, 1000, 500), wide);
    // Scaled in proportion the width would be 100 / 900, which rounds to 0; one pixel is kept so
    // that the image stays valid.
    EXPECT_EQ(TextureUtil::ScaleTexture(Texture::Make(1, 900), 100, 100)->Image().size(), QSize(1, 100));
    EXPECT_EQ(TextureUtil::ScaleAndCutTexture(Texture::Make(400, 300), 200, 200)->Image().size(), QSize(200, 200));
    // The surplus is cut off evenly on both sides, which leaves the middle.
    EXPECT_EQ(Letters(TextureUtil::ScaleAndCutTexture(Picture("abcdef"), 2, 1)), "cd");
    // A block that starts beyond the picture is a null image, not a clear one.
    EXPECT_TRUE(Picture("ab cd")->Block(2, 0, 1, 1).isNull());
}

TEST(Pictures, TurnedAndMirrored) {
    using records::TextrueProcessType;
    // Two letters by three show that the quarter turns swap width and height.
    for (auto [type, letters] : {std::pair(TextrueProcessType::Default, "ab cd ef"),
                                 {TextrueProcessType::CW90, "eca fdb"},
                                 {TextrueProcessType::CW180, "fe dc ba"},
                                 {TextrueProcessType::CCW90, "bdf ace"},
                                 {TextrueProcessType::LR, "ba dc fe"},
                                 {TextrueProcessType::UD, "ef cd ab"}}) {
        EXPECT_EQ(Letters(TextureUtil::ProcessTextrue(Picture("ab cd ef"), type)), letters);
    }
    // Positive degrees turn counterclockwise here: 90 gives what CCW90 would give, not CW90.
    for (auto [degrees, letters] : {std::pair(0, "abc def ghi"), {90, "cfi beh adg"}, {180, "ihg fed cba"}}) {
        EXPECT_EQ(Letters(TextureUtil::RotateTexture(Picture("abc def ghi"), float(degrees))), letters) << degrees;
    }
    EXPECT_EQ(TextureUtil::RotateTexture(Texture::Make(9, 9, Qt::gray), 45)->Image().pixelColor(0, 0).alpha(), 0);
}

TEST(Pictures, StampsAndFrames) {
    const engine::TexturePtr picture = Picture("aaaa aaaa aaaa aaaa");
    // Positions count from the lower left corner, upwards. With y = 1 the stamp's lower row lands
    // in the third row from the top; its right column falls outside and is skipped.
    TextureUtil::AddTexture(*picture, Picture("b. cd"), 3, 1);
    TextureUtil::AddTexture(*picture, Picture("ef"), -1, 0);
    EXPECT_EQ(Letters(picture), "aaaa aaab aaac faaa");
    // The frame is drawn inwards over the border pixels, so the size stays and the stamps vanish.
    TextureUtil::AddFrame(*picture, 1, {'x', 'x', 'x'});
    EXPECT_EQ(Letters(picture), "xxxx xaax xaax xxxx");

    // An opaque picture becomes clear where it has to.
    Texture photo(QImage(2, 1, QImage::Format_RGB888));
    TextureUtil::ClearImage(photo);
    EXPECT_EQ(photo.Image().pixelColor(1, 0).alpha(), 0);
    photo.SetImage(QImage(2, 1, QImage::Format_RGB888));
    TextureUtil::AddTexture(photo, Texture::Make(1, 1, QColor(9, 9, 9, 99)), 0, 0);
    // The stamp replaces the pixel with its own alpha instead of being blended over it.
    EXPECT_EQ(photo.Image().pixelColor(0, 0).alpha(), 99);
}

TEST(MeshUtils, TurnsInTheBoardsProportions) {
    // One picture width is 2000, which turned upright is two heights of 1000. The added (1, 0) is
    // there because qFuzzyCompare is of no use near zero.
    EXPECT_TRUE(qFuzzyCompare(MeshUtils::Rotate({1, 0}, 90, 2000, 1000) + QVector2D(1, 0), QVector2D(1, 2)));
    EXPECT_EQ(MeshUtils::Rotate({1, 2}, 90, 0, 1000), QVector2D(1, 2));
    EXPECT_EQ(MeshUtils::AdaptHpUVHeight({{1, 1}}, 3000, 600), (MeshUtils::Uv{{5, 1}}));
    // Vertices are in metres and the picture in millimetres: 1.2 is two pictures of 600 and 0.6 is
    // one, with x running the other way.
    EXPECT_EQ(MeshUtils::AdaptUVByMeshVertice({{1.2f, 0, 0.6f}}, {}, 600, 600, false), (MeshUtils::Uv{{-2, 1}}));
    engine::Mesh edge;
    edge.SetVertices({{0, 0, 0}, {-1, 1, 0}});
    edge.SetUv({{0, 0}, {1, 0}});
    EXPECT_NEAR(MeshUtils::GetMeshTextureDegree(edge, 600, 300), 45, 0.01);
    // Half of 600 across and all of 300 up is a slope of 45 degrees, the same as the edge's, so
    // nothing is left to turn.
    edge.SetUv({{0, 0}, {0.5f, 1}});
    EXPECT_NEAR(MeshUtils::GetMeshTextureDegree(edge, 600, 300), 0, 0.01) << "the picture lies along it";
    EXPECT_EQ(MeshUtils::GetMeshTextureDegree(edge, 0, 300), 0);
    EXPECT_EQ(MeshUtils::GetMeshTextureDegree({}, 600, 300), 0);
    engine::Node root("A");
    engine::Node* piece = MeshUtils::GeneratePieceObject(MeshUtils::GetPieceVertexList(2, 4, {1, 2, 0}, 1), "B", &root);
    // The position is the centre of the piece: 1 - 2 / 2 and 2 - 4 / 2 put its first corner at the
    // origin.
    EXPECT_EQ(piece->GetMesh()->Vertices()[0], QVector3D(0, 0, 0));
    EXPECT_EQ(piece->GetMesh()->Normals()[0], QVector3D(0, 0, -1));
    EXPECT_TRUE(MeshUtils::IsPlaneMesh(piece->GetMesh()));
    EXPECT_EQ(MeshUtils::GetTransformFullName(piece), "A/B");
}
