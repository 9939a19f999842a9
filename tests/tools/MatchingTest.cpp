#include <random>

#include "ToolTest.h"
#include "engine/scene/Pointer.h"
#include "engine/ui/Picture.h"
#include "net/Downloaders.h"
#include "scene/core/Products.h"
#include "scene/materials/ItemCommon.h"
#include "testing/Memory.h"
#include "tools/PreviewTextArea.h"
#include "tools/matching/MultiPieceView.h"
#include "tools/matching/PieceMesh.h"

using engine::Child, engine::Texture;
using records::PieceType, records::SceneProduct, records::TextrueProcessType;
using tools::Splicing;

namespace {

SceneProduct Slab(int width, int height, const char* name = "蓝河") {
    SceneProduct slab;
    slab._id = slab._name = name;
    slab._width = width;
    slab._height = height;
    return slab;
}

// Each quarter of the slab has a colour of its own; a pixel stands for 4 mm.
engine::TexturePtr Quarters(int width = 400, int height = 200) {
    const auto picture = Texture::Make(width, height, Qt::red);  // upper left
    const QColor others[] = {Qt::green, Qt::blue, Qt::yellow};   // upper right, lower left, lower right
    QImage image = picture->Image();
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const int quarter = 2 * (y >= height / 2) + (x >= width / 2);
            if (quarter > 0) image.setPixelColor(x, y, others[quarter - 1]);
        }
    }
    return std::make_shared<Texture>(image);
}

// The colours of the four quarters of a piece, as letters: "rgby" for a slab as it is.
QString Look(const QImage& image, const QRect& piece) {
    QString colours;
    for (const QPointF at : {QPointF(0.25, 0.25), {0.75, 0.25}, {0.25, 0.75}, {0.75, 0.75}}) {
        const QColor colour =
            image.pixelColor(piece.x() + int(at.x() * piece.width()), piece.y() + int(at.y() * piece.height()));
        colours += colour == Qt::red      ? 'r'
                   : colour == Qt::green  ? 'g'
                   : colour == Qt::blue   ? 'b'
                   : colour == Qt::yellow ? 'y'
                                          : '?';
    }
    return colours;
}

TEST(Splicing, SlabsLieAndMirrorAsTheLayoutSays) {
    struct Case {
        PieceType type;
        int turns;
        QSize size;
        std::vector<QString> pieces;  // row by row, in `columns` columns
        int columns;
    };
    const Case cases[] = {{PieceType::TWO_HOR, 0, {3200, 800}, {"rgby", "gryb"}, 2},
                          {PieceType::TWO_HOR, 1, {1600, 1600}, {"bryg", "rbgy"}, 2},
                          {PieceType::TWO_VER, 0, {1600, 1600}, {"rgby", "byrg"}, 1},
                          {PieceType::THREE_HOR, 0, {2400, 1600}, {"bryg", "bryg", "bryg"}, 3},
                          {PieceType::THREE_HOR, 2, {2400, 1600}, {"gyrb", "gyrb", "gyrb"}, 3},
                          {PieceType::FOUR, 0, {3200, 1600}, {"rgby", "gryb", "byrg", "ybgr"}, 2},
                          {PieceType::ONE, 1, {800, 1600}, {"bryg"}, 1}};
    for (const Case& c : cases) {
        Splicing match(c.type);
        match.Fill(Slab(1600, 800), Quarters());
        for (int i = 0; i < c.turns; ++i) match.Process(TextrueProcessType::CW90);
        EXPECT_EQ(match.Size(), c.size);
        const QImage image = match.Compose(4096);
        EXPECT_EQ(image.size(), c.size / 4) << "the slabs' own pixels";
        const int rows = int(c.pieces.size()) / c.columns;
        const QSize piece(image.width() / c.columns, image.height() / rows);
        for (int i = 0; i < int(c.pieces.size()); ++i) {
            const QPoint at(i % c.columns * piece.width(), i / c.columns * piece.height());
            EXPECT_EQ(Look(image, {at, piece}), c.pieces[size_t(i)])
                << int(c.type) << " piece " << i << " turns " << c.turns;
        }
    }
}

TEST(Splicing, ACropKeepsTheMiddleAndSomeOfEachPiece) {
    Splicing match(PieceType::FOUR);
    match.Fill(Slab(1600, 800), Quarters());
    match.SetCropSize({2800, 1600});
    EXPECT_EQ(match.CropSize(), QSize(2800, 1600));
    EXPECT_NEAR(match.Crop().center().x(), Splicing::kSide / 2, 1e-6);
    EXPECT_EQ(match.Compose(4096).size(), QSize(700, 400));
    EXPECT_EQ(match.Compose(350).size(), QSize(350, 200));
    match.SetInset(Qt::LeftEdge, 5000, true);
    EXPECT_NEAR(match.Crop().width(), 60, 1e-6);

    Splicing three(PieceType::THREE_HOR);
    three.Fill(Slab(1600, 800), Quarters());
    EXPECT_EQ(three.LeastSize(), QSize(977, 177));
    three.SetSeam(0, 500);
    EXPECT_NEAR(three.Place(0).width(), Splicing::kSide / 2 - 30, 1e-6);
    EXPECT_NEAR(three.Place(1).x(), three.Place(0).right(), 1e-6);
    const QImage image = three.Compose(4096);
    for (int x = 0; x < image.width(); ++x)
        ASSERT_NE(image.pixelColor(x, image.height() / 2), QColor(Qt::white))
            << "no stone at " << x << " of " << image.width();
}

TEST(Splicing, OneSideOfACropMovesAlone) {
    Splicing match(PieceType::FOUR);
    match.Fill(Slab(1600, 800), Quarters());  // 816 x 408 units, 0.255 units per millimetre
    match.SetInset(Qt::LeftEdge, 5000, false);
    EXPECT_EQ(match.Crop(), QRectF(378, 0, 438, 408));
    match.SetInset(Qt::LeftEdge, 204, false);
    EXPECT_EQ(match.Compose(4096).size(), QSize(600, 400));
    // Left of the middle are 204 units, right of it 408. Of the 153 units that are cut away, the left side gives 51 and
    // the right side 102.
    match.SetCropSize({1800, 1600});
    EXPECT_NEAR(match.Crop().x(), 255, 1e-6);
    EXPECT_NEAR(match.Crop().right(), 714, 1e-6);
    // The sides get back units in proportion to what was cut from them: 255 to 102.
    match.SetCropSize({2500, 1600});
    EXPECT_NEAR(match.Crop().x(), 127.5, 1e-6);
    EXPECT_NEAR(match.Crop().right(), 765, 1e-6);

    Splicing three(PieceType::THREE_VER);  // 816 units high; a third is 272
    three.Fill(Slab(800, 800), Quarters());
    three.SetSeam(0, 50);
    three.SetInset(Qt::TopEdge, 5000, false);
    three.SetInset(Qt::BottomEdge, 5000, false);
    EXPECT_NEAR(three.Crop().top(), 292, 1e-6);
    EXPECT_NEAR(three.Crop().bottom(), 574, 1e-6);
    EXPECT_EQ(three.CropSize().height(), three.LeastSize().height());
}

// However slabs were moved and zoomed, the picture shows nothing but stone.
TEST(Splicing, WhatSlabsLeaveBareIsCutAway) {
    Splicing match(PieceType::TWO_VER);  // 816 x 816 units, the seam in the middle
    match.Fill(Slab(1600, 800), Quarters());
    match.At(1).move = {150, 75};
    match.Settle();
    EXPECT_EQ(match.At(1).move, QPointF(150, 0)) << "it stays with its neighbour";
    EXPECT_EQ(match.Crop(), QRectF(150, 0, 666, 816));
    match.At(1).move = {0, -75};
    EXPECT_EQ(match.Crop(), QRectF(0, 0, 816, 741));

    std::mt19937 random(5);
    const auto any = [&](int least, int most) { return least + int(random() % unsigned(most - least + 1)); };
    for (int round = 0; round < 60; ++round) {
        Splicing match(std::array{PieceType::TWO_HOR, PieceType::TWO_VER, PieceType::THREE_HOR, PieceType::THREE_VER,
                                  PieceType::FOUR, PieceType::ONE}[size_t(round % 6)]);
        match.Fill(Slab(1600, any(400, 1600)), Texture::Make(400, 200, Qt::black));
        if (match.HasSeams()) match.SetSeam(any(0, 1), any(0, 90));
        for (int i = 0; i < match.Count(); ++i) {
            match.At(i).move = QPointF(any(-900, 900), any(-900, 900));
            match.At(i).zoom = any(10, 25) / 10.0;
        }
        const QImage picture = match.Compose(400);
        ASSERT_FALSE(picture.isNull());
        for (int y = 1; y < picture.height() - 1; ++y) {
            for (int x = 1; x < picture.width() - 1; ++x)
                ASSERT_LT(qRed(picture.pixel(x, y)), 128) << "bare at " << x << ' ' << y << " in round " << round;
        }
    }
}

// The parts that a moved slab leaves bare count as cut away.
TEST(Splicing, ACropIsCutFromWhatSlabsCover) {
    Splicing match(PieceType::TWO_VER);  // 816 x 816 units for 1600 mm
    match.Fill(Slab(1600, 800), Quarters());
    match.At(1).move = {150, -75};
    Splicing typed = match;
    typed.SetCropSize({1000, typed.CropSize().height()});
    EXPECT_EQ(typed.CropSize().width(), 1000);
    EXPECT_EQ(typed.Crop().height(), 741) << "only the width was typed";
    typed.SetCropSize({1600, typed.CropSize().height()});
    EXPECT_EQ(typed.Crop(), match.Crop());

    match.SetInset(Qt::LeftEdge, 140, true);
    EXPECT_EQ(match.Crop(), QRectF(150, 0, 666, 741));
    match.SetInset(Qt::LeftEdge, 160, true);
    EXPECT_EQ(match.Crop(), QRectF(160, 0, 646, 741)) << "the other side goes as far, and does not leap";
    match.At(1).move = {};
    EXPECT_EQ(match.Crop(), QRectF(160, 0, 646, 816));
}

TEST(Splicing, OnePieceIsChangedAlone) {
    Splicing match(PieceType::TWO_HOR);
    match.Fill(Slab(1600, 800), Quarters());
    match.Process(1, TextrueProcessType::UD);
    EXPECT_EQ(Look(match.Compose(4096), {400, 0, 400, 200}), "ybgr");
    match.Replace(1, Slab(800, 1600, "孔雀绿"), Quarters(200, 400));  // an upright slab is turned to lie
    EXPECT_EQ(Look(match.Compose(4096), {400, 0, 400, 200}), "bryg");
    EXPECT_EQ(Look(match.Compose(4096), {0, 0, 400, 200}), "rgby");
    EXPECT_EQ(match.GetPorductList(), "蓝河,孔雀绿");
}

class Matching : public ToolTest {
 protected:
    static tools::MultiPieceView* Page() { return qobject_cast<tools::MultiPieceView*>(View(ui::MultiPieceViewUI())); }
    static QQuickItem* Piece(int index) { return Child(Page(), u"Bg/Canvas/Pieces")->childItems().at(index); }
    static void Bench() { ToolTest::Bench(ui::MultiPieceViewUI()); }
};

TEST_F(Matching, AStoneOutOfTheLibraryIsMatchedAndLaidInTheRoom) {
    Stone("5219");
    Sql().Execute("update TProductMaterial set name = 'SAPPHIRE'");  // only the stone 5219 has a row there
    Open("1001");
    ui::BaseView* room = View(ui::Scene3dHomeViewUI());
    Press(room, u"Left/Top_Layout/Tog_Piece");
    Pass(0.5);
    ASSERT_TRUE(Page());
    testing_ui::Look("matching-empty");
    Press(Page(), u"Bg/Buttons/Btn_Save");
    EXPECT_EQ(Message(), "请先拖拽一个产品初始化");
    Answer();
    Pass(0.3);
    Press(Page(), u"Bg/PieceTypeGroup/Four");
    Pass(0.1);

    DrawStone({700, 600});
    ASSERT_TRUE(Until([] { return bool(Page()->Match().MainPicture()); }));
    testing_ui::Drag(Child(Page(), u"Bg/Canvas/MainControl/Left"), {44, 44}, {60, 0});
    EXPECT_NEAR(Page()->Match().Crop().x(), 60, 2);
    Pass(0.5);
    EXPECT_TRUE(Until([] { return !Child<engine::Picture>(Piece(3), u"Picture")->ImageSize().isEmpty(); }));
    testing_ui::Look("matching");

    const QString stone = Page()->Match().Main()._name;
    Press(Page(), u"Bg/Buttons/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    Pass(0.5);
    scene::ReviseMesh* wall = Surface("CoreHT");
    TapRoom(wall);
    EXPECT_EQ(wall->Board()._boardType, records::BoardType::MultiPiece);
    EXPECT_EQ(wall->Board().name, stone) << "its mark tells it";
    testing_ui::Look("matching-laid");
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(Matching, ASingleSlabRepeatsOrComesBare) {
    Open("1001");
    const auto lay = [](const SceneProduct& slab) {
        Press(View(ui::Scene3dHomeViewUI()), u"Left/Top_Layout/Tog_Piece");
        Pass(0.5);
        Page()->ChangePieceType(PieceType::ONE);
        if (slab._width > 0) Page()->ImportProduct(slab, Quarters());
        Press(Page(), u"Bg/Buttons/Button_ApplySingle");
        EXPECT_TRUE(Until([] { return !Page(); }));
        Pass(0.5);
        TapRoom(Surface("CoreHT"));
        return Manager().SelectedHp();
    };
    scene::HpBase* pattern = lay({});
    ASSERT_TRUE(pattern);
    EXPECT_EQ(pattern->Data().width, 2000);
    EXPECT_EQ(pattern->Centre()->Board().id, "");
    pattern->Delete();
    pattern = lay(Slab(1600, 800));
    ASSERT_TRUE(pattern);
    EXPECT_EQ(pattern->Data().boardType, records::BoardType::MultiPiece_SINGLE_TILLING);
    EXPECT_EQ(pattern->Data().schemeType, records::SchemeType::Tiling);
    EXPECT_EQ(pattern->Data().width, 1600);
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(Matching, NewcomersSeeItsFilmAndThenTheHint) {
    util::UserDataModel::Guide = util::BeginnerGuide{};
    Bench();
    testing_ui::Look("matching-film");
    ASSERT_TRUE(Child(Page(), u"Video")->isVisible());
    EXPECT_FALSE(Page()->property("hinting").toBool());
    Press(Page(), u"Video/Frame/Close");
    EXPECT_FALSE(Child(Page(), u"Video")->isVisible());
    EXPECT_TRUE(Page()->property("hinting").toBool());
    const util::BeginnerGuide seen = util::UserDataModel::Guide();
    EXPECT_EQ(seen.multiPieceVideo, 1);
    EXPECT_EQ(seen.multiPieceHint, 1);
}

TEST_F(Matching, TheStoneThatWasTappedLastIsMatched) {
    data::TCustomizeProduct large = scene::CreateCustomizeProduct();
    large.width = large.height = 3000;
    const auto saving = scene::SaveCustomizeProduct(large, {Texture::Make(8000, 8000, Qt::red)});
    ASSERT_TRUE(Until([&] { return saving.Done(); }));
    const SceneProduct stone = Stone("5219");
    Bench();
    const int most = MostMemory([&] {
        for (const bool isDropped : {false, true}) {
            Dispatch<scene::SceneProductSelectedSignal2Cmd>(scene::ProductOf(large));  // reading it takes a while
            if (isDropped)
                engine::GetComponent<tools::PreviewTextArea>(Piece(0))->SetData(stone);
            else
                Dispatch<scene::SceneProductSelectedSignal2Cmd>(stone);
            Pass(1);
            EXPECT_EQ(Page()->Match().Main()._id, stone._id) << isDropped;
        }
    });
    EXPECT_LT(most, 550);

    SceneProduct bare = stone;
    bare._width = bare._height = 0;
    Dispatch<scene::SceneProductSelectedSignal2Cmd>(bare);
    Pass(1);
    EXPECT_EQ(Page()->Match().Main()._width, Page()->Match().MainPicture()->Width()) << "nobody knows its size";

    util::FileUtil::DeleteDirectoryAndFiles(scene::SceneProductPath(stone));
    Dispatch<scene::SceneProductSelectedSignal2Cmd>(stone);
    EXPECT_EQ(Message(), "这款石材已不在设备上，请重新下载后再使用");
}

// Reading a stone takes a while on a slow device.
TEST_F(Matching, AStoneComesToThePieceThatWasSelectedWhenItWasTapped) {
    const SceneProduct first = Stone("5219"), second = Stone("5220"), third = Stone("5202");
    Bench();
    const auto stones = [] {
        QStringList ids;
        for (int i = 0; i < Page()->Match().Count(); ++i) ids << Page()->Match().At(i).product._id;
        return ids.join(' ');
    };
    Dispatch<scene::SceneProductSelectedSignal2Cmd>(first);
    ASSERT_TRUE(Until([] { return bool(Page()->Match().MainPicture()); }));
    Tap(Piece(0));
    {
        const SlowWork slow;
        Dispatch<scene::SceneProductSelectedSignal2Cmd>(second);
        Tap(Piece(1));
    }
    Pass(0.3);
    EXPECT_EQ(stones(), "5220 5219");
    {
        const SlowWork slow;
        Dispatch<scene::SceneProductSelectedSignal2Cmd>(third);
        Tap(Piece(1));  // deselects it
    }
    Pass(0.3);
    EXPECT_EQ(stones(), "5220 5202");
    {
        const SlowWork slow;
        engine::GetComponent<tools::PreviewTextArea>(Piece(0))->SetData(third);
        Press(Page(), u"Bg/PieceTypeGroup/Four");
    }
    Pass(0.3);
    EXPECT_EQ(stones(), "5202 5202 5202 5202");
}

// The tutorial leads from the room's tools to the piece that lies in the room, and on to the schemes. Each step shows
// the place that it speaks of.
TEST_F(Matching, TheTutorialLeadsThroughIt) {
    Stone("5219");
    Open("1001");
    const engine::Inject<models::IUserModel> user;
    user->SceneGuide = 14;
    ui::ViewManager::Instance().Open(ui::SceneGuideUI());
    const auto arrives = [&](int step) {
        EXPECT_TRUE(Until([&] {
            const QQuickItem* guide = View(ui::SceneGuideUI());
            return guide && Child(View(ui::SceneGuideUI()), QStringLiteral("GuideMask/Setup%1").arg(step))->isVisible();
        })) << step
            << ", but the tutorial stands at " << user->SceneGuide();
        Pass(0.3);
        testing_ui::Look(qPrintable(QStringLiteral("matching-guide-%1").arg(step)));
    };
    arrives(14);
    Press(View(ui::Scene3dHomeViewUI()), u"Left/Top_Layout/Tog_Piece");
    arrives(15);
    DrawStone({700, 800});
    arrives(17);
    Press(Page(), u"Bg/PieceTypeGroup/Four");
    arrives(18);
    Press(Page(), u"Bg/Buttons/Button_ApplySingle");
    arrives(19);
    TapRoom(Surface("CoreHT"));
    arrives(20);
    Press(View(ui::Scene3dHomeViewUI()), u"Left/Top_Layout/Tog_Pave");
    arrives(22);
    Tap(engine::FindItem(View(ui::PaveListViewUI()), u"Main/Scroll View/Viewport/Content/1/Btn_download"));
    arrives(23);
    user->SceneGuide = 100;
}

TEST_F(Matching, SlabsStandInASceneWithTheirCut) {
    const SceneProduct slab = Stone("5219");
    const engine::Inject<models::IProcessModel> tool;
    const auto pieces = [&] {
        std::vector<tools::PieceMesh*> found;
        for (engine::Node* node : tool->PiectTransParent->Children())
            found.push_back(engine::GetComponent<tools::PieceMesh>(node));
        return found;
    };
    const auto middle = [&](int piece) {
        return pieces().at(piece)->GetNode()->GetMesh()->GetBounds().Centre().toVector2D();
    };
    Dispatch<tools::PieceTypeChangeSignal2Cmd>(PieceType::FOUR, slab);
    ASSERT_EQ(pieces().size(), 4u);
    const QVector2D half(float(slab._width) / 2, float(slab._height) / 2);
    EXPECT_EQ(middle(0), QVector2D(-half.x(), half.y()));
    EXPECT_EQ(middle(3), QVector2D(half.x(), -half.y()));
    ASSERT_TRUE(Until([&] { return pieces()[0]->MainTexture() && pieces()[3]->MainTexture(); }));
    const QImage upright = pieces()[0]->MainTexture()->Image(), turned = pieces()[3]->MainTexture()->Image();
    EXPECT_EQ(turned.pixel(0, 0), upright.pixel(upright.width() - 1, upright.height() - 1));

    pieces()[0]->OnPointerClick({});
    Dispatch<tools::PieceProcessSignal2Cmd>(TextrueProcessType::CW90);
    EXPECT_EQ(Message(), "尺寸不符，不能旋转") << "all of it is shown";
    Answer();
    Pass(0.3);
    pieces()[0]->SetCut(700, 700);
    EXPECT_EQ(middle(0), QVector2D(-350, 350)) << "next to its neighbours";
    engine::PointerEvent finger;
    finger.node = pieces()[0]->GetNode();
    pieces()[0]->OnBeginDrag(finger);
    finger.worldPosition = {-100, 0, 0};
    pieces()[0]->OnDrag(finger);
    EXPECT_NEAR(finger.node->GetMesh()->Uv()[0].x(), 100 / (2 * half.x()), 1e-4) << "the slab goes with the finger";
    Dispatch<tools::PieceProcessSignal2Cmd>(TextrueProcessType::CW90);
    EXPECT_EQ(pieces()[0]->MainTexture()->Image().size(), upright.size().transposed());
    EXPECT_FALSE(Box());
    Dispatch<tools::PieceTypeChangeSignal2Cmd>(PieceType::THREE_HOR, slab);
    EXPECT_TRUE(pieces().empty());
    engine::Destroy(tool->PiectTransParent);
}

TEST_F(Matching, FingersMoveAndZoomTheSelectedPiece) {
    Bench();
    Press(Page(), u"Bg/PieceTypeGroup/Two_Ver");
    Pass(0.1);
    Page()->ImportProduct(Slab(1600, 800), Quarters());
    Pass(0.3);
    testing_ui::Drag(Piece(1), {200, 200}, {80, 40});
    EXPECT_EQ(Page()->Match().At(1).move, QPointF()) << "it is not selected";
    Tap(Piece(1));
    Pass(0.1);
    EXPECT_FALSE(Child(Page(), u"Bg/Canvas/MainControl")->isVisible());
    testing_ui::Drag(Piece(1), {200, 200}, {160, -80}, 20);
    EXPECT_NEAR(Page()->Match().At(1).move.x(), 150, 20);
    EXPECT_NEAR(Page()->Match().At(1).move.y(), -75, 12);

    {
        const Fingertip palm(Child(Page(), u"Bg/Text_Title")->mapToScene({10, 10}));
        testing_ui::Drag(Piece(1), {200, 200}, {-80, 0});
    }
    EXPECT_EQ(Page()->Match().At(1).zoom, 1) << "a palm is no second finger on the picture";

    const QPointF moved = Page()->Match().At(1).move, at = Piece(1)->mapToScene({200, 200});
    {
        Fingertip finger(at);
        finger.To(at + QPointF(60, 0));
        Fingertip::Cancel();
    }
    EXPECT_LT(QLineF(Page()->Match().At(1).move, moved).length(), 1e-6) << "the system took the finger away";

    const QVector2D middle = engine::Screen::FromItem(QPointF(400, 200), Piece(1));
    Swipe({{middle - QVector2D(100, 0), {-150, 0}}, {middle + QVector2D(100, 0), {150, 0}}});
    Pass(0.1);
    EXPECT_GT(Page()->Match().At(1).zoom, 1.2);
    EXPECT_EQ(Page()->Match().At(0).zoom, 1);
    const QRect neighbour = Piece(0)->mapRectToScene(Piece(0)->boundingRect()).toRect();
    EXPECT_EQ(::Look(testing_ui::Look("matching-piece"), neighbour), "rgby") << "the zoomed piece covers its neighbour";

    {
        Fingertip finger(at);
        finger.To(at + QPointF(60, 0));
        Page()->ImportProduct(Slab(1600, 800, "孔雀绿"), Texture::Make(400, 200, Qt::darkGreen));
        Fingertip::Cancel();
    }
    EXPECT_EQ(Page()->Match().At(1).move, QPointF()) << "it moved the last stone";
    EXPECT_EQ(Page()->Match().GetPorductList(), "蓝河,孔雀绿");
    Tap(Piece(1));
    Page()->ImportProduct(Slab(1600, 800, "孔雀绿"), Texture::Make(400, 200, Qt::darkGreen));
    EXPECT_EQ(Page()->Match().GetPorductList(), "孔雀绿");

    Write(Page(), u"Bg/Canvas/Width", "1000");
    Tap(Child(Page(), u"Bg/Text_Title"));
    Pass(0.1);
    EXPECT_EQ(Page()->Match().CropSize(), QSize(1000, 1600));
    Write(Page(), u"Bg/Canvas/Height", "1200");
    Tap(Child(Page(), u"Bg/Text_Title"));
    Pass(0.1);
    EXPECT_EQ(Page()->Match().CropSize(), QSize(1000, 1200));
    const bool before = Piece(1)->property("mirrored").toBool();
    Press(Page(), u"Bg/Btn_LR");
    EXPECT_NE(Piece(1)->property("mirrored").toBool(), before);
    Write(Page(), u"Bg/Canvas/Width", "5");
    Tap(Child(Page(), u"Bg/Text_Title"));
    EXPECT_EQ(Message(), "输入的信息不能为空或为0，最小宽度为118mm");
    Answer();
    Pass(0.3);
    Press(Page(), u"Bg/Buttons/Btn_Save");
    EXPECT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    testing_ui::Look("matching-save");
}

TEST_F(Matching, APhoneHasRoomForAllOfIt) {
    Resize({1280, 576});
    Bench();
    Press(Page(), u"Bg/PieceTypeGroup/Three_Hor");
    Page()->ImportProduct(Slab(1600, 800), Quarters());
    Pass(0.5);
    testing_ui::Look("matching-phone");
    testing_ui::Drag(Child(Page(), u"Bg/Canvas/MainControl/Seam1"), {44, 44}, {-80, 0});
    EXPECT_NEAR(Page()->Match().Seam(1), 80, 4) << "it goes with the finger";
    const QRectF crop = Page()->Match().Crop();
    for (const auto& [handle, way] : {std::pair("Seam1", QPointF(60, 0)), {"Left", {120, 0}}}) {
        const QQuickItem* grip = Child(Page(), QStringLiteral("Bg/Canvas/MainControl/%1").arg(handle));
        testing_ui::See();
        testing_ui::Fingertip finger(grip->mapToScene({44, 44}));
        finger.To(grip->mapToScene(QPointF(44, 44) + way));
        testing_ui::Fingertip::Cancel();
        EXPECT_NEAR(Page()->Match().Seam(1), 80, 4) << "the system took the finger away";
        EXPECT_EQ(Page()->Match().Crop(), crop);
    }
    const QQuickItem* foot = Child(Page(), u"Bg/Buttons");
    const QQuickItem* canvas = Child(Page(), u"Bg/Canvas");
    EXPECT_LT(canvas->mapToScene({0, canvas->height()}).y(), foot->mapToScene({}).y());
}

}  // namespace
