#include "ToolTest.h"
#include "engine/platform/Album.h"
#include "engine/scene/Pointer.h"
#include "records/CutInfo.h"
#include "scene/materials/ItemCommon.h"
#include "testing/SmallDisk.h"
#include "tools/CropFrame.h"
#include "tools/SaveProduct.h"
#include "tools/cutting/CuttingView.h"

using engine::Child, engine::Texture;
using records::BoardType;

namespace {

class CuttingTool : public ToolTest {
 protected:
    static tools::CuttingView* Page() { return qobject_cast<tools::CuttingView*>(View(ui::CuttingViewUI())); }
    static QQuickItem* Frame() { return Child(Page(), u"Bg/Area/CutImage/GapImage"); }
    static void Size(const char* width, const char* height) {
        Write(Page(), u"Bg/Content/Size/Width/Ifd", width);
        Write(Page(), u"Bg/Content/Size/Height/Ifd", height);
        Press(Page(), u"Bg/Text_Desc");  // the editing ends
        Pass(0.1);
    }
    static QSize Shown() {  // millimetres
        const double scale = Page()->Data()._width / Child(Page(), u"Bg/Area/CutImage")->width();
        return (Frame()->size() * scale).toSize();
    }
    static records::SceneProduct Slab(int width, int height) {
        records::SceneProduct slab;
        slab._id = "slab";
        slab._width = width;
        slab._height = height;
        return slab;
    }
    static data::TCustomizeProduct Own() {
        const auto rows = Sql().QueryList<data::TCustomizeProduct>("select * from TCustomizeProduct");
        EXPECT_EQ(rows.size(), 1u);
        return rows.empty() ? data::TCustomizeProduct() : rows.front();
    }
    static void Bench() { ToolTest::Bench(ui::CuttingViewUI()); }
};

TEST_F(CuttingTool, AStoneOutOfTheLibraryIsCutAndLaidInTheRoom) {
    Stone("5219");
    Sql().Execute("update TProductMaterial set name = 'PH8801'");
    Open("1001");
    ui::BaseView* room = View(ui::Scene3dHomeViewUI());
    Press(room, u"Left/Top_Layout/Tog_Cut");
    Pass(0.5);
    ASSERT_TRUE(Page());
    Look("cutting-empty");
    EXPECT_FALSE(Child(Page(), u"Bg/BtnGroup/Btn_Share")->isVisible());
    Press(Page(), u"Bg/BtnGroup/Btn_Apply");
    EXPECT_EQ(Message(), "请先拖动材质到预览区");
    Answer();
    Pass(0.3);

    DrawStone({780, 560});
    ASSERT_TRUE(Until([] { return bool(Page()->Picture()); }));
    Size("750", "750");
    Look("cutting");
    const records::SceneProduct slab = Page()->Data();
    EXPECT_EQ(Shown(), QSize(slab._width / 750 * 750, slab._height / 750 * 750));

    Press(Page(), u"Bg/BtnGroup/Btn_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    Pass(0.5);
    EXPECT_FALSE(Child(room, u"Left/Top_Layout/Tog_Cut")->property("checked").toBool());
    scene::ReviseMesh* wall = Surface("CoreHT");
    TapRoom(wall);
    EXPECT_EQ(wall->Board()._boardType, BoardType::Cut_Disorder);
    Look("cutting-laid");
    EXPECT_EQ(Own().id, wall->Board().id);
    EXPECT_EQ(Own().property, 1) << "not in the user's lists";
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(CuttingTool, WhatAFullDiskDoesNotTakeStaysOnThePage) {
    SmallDisk disk(util::Util::CustomizeProductPath().chopped(1), 4096);
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    Open("1001");
    Press(View(ui::Scene3dHomeViewUI()), u"Left/Top_Layout/Tog_Cut");
    Pass(0.5);
    QImage noise(600, 300, QImage::Format_RGBA8888);
    for (int y = 0; y < noise.height(); ++y)
        for (int x = 0; x < noise.width(); ++x)
            noise.setPixel(x, y, QRandomGenerator::global()->generate() | 0xFF000000);
    Page()->ProductSelected(Slab(3200, 1600), std::make_shared<Texture>(noise));
    disk.Fill(700 << 10);  // room for the picture, but not for its small copy
    Press(Page(), u"Bg/BtnGroup/Btn_Apply");
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "请检查设备的存储空间后重新保存");
    EXPECT_EQ(QDir(util::Util::CustomizeProductPath()).entryList(QDir::Dirs | QDir::NoDotAndDotDot), QStringList());
    EXPECT_TRUE(Sql().QueryList<data::TCustomizeProduct>("select * from TCustomizeProduct").empty());
    Answer();
    Pass(0.3);
    ASSERT_TRUE(Page() && Page()->Picture());
    disk.Empty();
    Press(Page(), u"Bg/BtnGroup/Btn_Apply");
    EXPECT_TRUE(Until([] { return !Page(); }));
    EXPECT_EQ(Own().property, 1);
    TakeLog();
}

TEST_F(CuttingTool, ThePageWithTheBenchIsTheWholeTool) {
    Stone("5219");
    ui::ViewManager::Instance().Open(ui::ShortCutCuttingUI());
    Pass(0.1);
    ui::BaseView* page = View(ui::ShortCutCuttingUI());
    ASSERT_TRUE(page);
    Tap(Grid(View(ui::CommonProductViewUI()))->Cell(0));
    auto tool = Child<tools::CuttingView>(page, u"Cutting");
    ASSERT_TRUE(Until([&] { return bool(tool->Picture()); }));
    Look("cutting-page");
    Press(page, u"Cutting/Bg/Btn_Help");
    Pass(4.5);
    Press(View(ui::VideolUI()), u"Frame/Close");  // after three seconds it can be closed
    Pass(0.1);
    EXPECT_FALSE(View(ui::VideolUI()));
    Press(page, u"Top/Button_return");
    Answer();
    Pass(0.1);
    EXPECT_FALSE(View(ui::ShortCutCuttingUI()) || View(ui::CommonProductViewUI()));
    const engine::Inject<models::IProcessModel> model;
    EXPECT_FALSE(model->InShortcutTool);
    EXPECT_EQ(model->ProcessType, records::ProductProcessType::Null);
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(CuttingTool, OnePieceIsTakenWhereTheFrameLies) {
    Bench();
    EXPECT_FALSE(Child(Page(), u"Bg/BtnGroup/Btn_Apply")->isVisible());
    QImage halves(600, 300, QImage::Format_RGBA8888);  // one pixel stands for 5 mm
    halves.fill(Qt::red);
    for (int y = 0; y < 300; ++y)
        for (int x = 300; x < 600; ++x) halves.setPixelColor(x, y, Qt::blue);
    Page()->ProductSelected(Slab(3000, 1500), std::make_shared<Texture>(halves));
    Press(Page(), u"Bg/CutType/Toggle_Single");
    Size("1000", "500");
    testing_ui::Drag(Frame(), {20, 20}, {900, -900});
    EXPECT_EQ(Frame()->y(), 0) << "it stays on the slab";
    Look("cutting-single");
    Press(Page(), u"Bg/BtnGroup/Btn_Save");
    ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    const engine::Inject<models::IProcessModel> model;
    const QImage piece = model->ComposedTextrue()->Image();
    EXPECT_EQ(piece.size(), QSize(200, 100));
    EXPECT_EQ(piece.pixelColor(3, 50), QColor(Qt::blue));
    const auto info = engine::ParseJson<records::CutInfo>(model->TmpCustomizeProdutct.info);
    ASSERT_TRUE(info);
    EXPECT_FALSE(info->isTilling);
    EXPECT_EQ(QSize(info->boardWidth, info->boardHeight), QSize(1000, 500));
    EXPECT_EQ(info->gapWidth, 2);
}

TEST_F(CuttingTool, RunningBondIsSavedAsItsLinesShow) {
    Bench();
    Page()->ProductSelected(Slab(1600, 1600), Texture::Make(1600, 1600, Qt::lightGray));
    Press(Page(), u"Bg/CutType/Toggle_CrissCross");
    const engine::Inject<models::IProcessModel> model;
    for (const char* joint : {"Toggle_Flat", "Toggle_Bevel", "Toggle_Notch"}) {
        Press(Page(), QStringLiteral("Bg/Content/GapType/%1").arg(joint));
        const double piece = Frame()->width() / 2;
        const auto isDrawn = [&](double top) {
            return Page()->property("lines").toString().contains(QStringLiteral("M%1 %2V").arg(piece / 2).arg(top));
        };
        Press(Page(), u"Bg/BtnGroup/Btn_Save");
        ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
        const QImage saved = tools::WithJoints(model->ComposedTextrue()->Image(), model->TmpCustomizeProdutct);
        const auto isCut = [&](int y) { return saved.copy(380, y, 40, 1) != saved.copy(180, y, 40, 1); };
        EXPECT_EQ(isDrawn(0), isCut(400)) << joint;
        EXPECT_EQ(isDrawn(piece), isCut(1200)) << joint;
        EXPECT_NE(isCut(400), isCut(1200)) << joint;
        ui::ViewManager::Instance().CloseSamePriority(ui::SaveMyProductViewUI());
        Pass(0.3);
    }
}

TEST_F(CuttingTool, LowScreensHaveRoomForAllOfIt) {
    for (const int height : {576, 800}) {
        Resize({1280, height});
        Bench();
        Page()->ProductSelected(Slab(3000, 1500), Texture::Make(600, 300, Qt::darkGreen));
        Pass(0.5);
        Look(qPrintable(QStringLiteral("cutting-%1").arg(height)));
        const QQuickItem* foot = Child(Page(), u"Bg/BtnGroup");
        const QQuickItem* panel = Child(Page(), u"Bg/Content");
        EXPECT_LE(panel->mapToScene({0, panel->height()}).y(), foot->mapToScene({}).y()) << height;
    }
}

TEST_F(CuttingTool, AllJointsLookAlike) {
    for (const QSize screen : {QSize(1280, 800), QSize(844, 390)}) {
        Resize(screen);
        Bench();
        Page()->ProductSelected(Slab(3200, 1600), Texture::Make(600, 300, Qt::lightGray));
        Pass(0.5);
        const QRect slab = Frame()->mapRectToScene(QRectF({}, Frame()->size())).toRect();
        const QImage shown = TestStage().Capture();
        QString row;
        for (int x = slab.left() + 9; x < slab.right() - 9; ++x) {
            const int bright = shown.pixelColor(x, slab.top() + slab.height() / 4).red();
            row += bright > 230 ? u'#' : bright < 160 ? u'|' : u' ';
        }
        const QStringList joints = row.split(u' ', Qt::SkipEmptyParts);
        EXPECT_EQ(joints, QStringList(3, QStringLiteral("|##|"))) << screen.width();
    }
}

TEST_F(CuttingTool, APhotoIsCroppedBeforeItIsCut) {
    Bench();
    const QTemporaryDir album;
    QImage photo(600, 300, QImage::Format_RGB32);  // a slab in its left half
    photo.fill(Qt::white);
    for (int y = 0; y < 300; ++y)
        for (int x = 0; x < 300; ++x) photo.setPixelColor(x, y, Qt::darkGreen);
    ASSERT_TRUE(photo.save(album.filePath("slab.png")));
    const auto crop = [] { return engine::FirstOfType<tools::CropFrame>(TestStage().Overlay()); };
    const auto pick = [&] {
        engine::Album::AnswerNextPick({album.filePath("slab.png")});
        Press(Page(), u"Bg/Tools/Btn_Import");
        EXPECT_TRUE(Until([&] { return crop() != nullptr; }));
        Pass(0.2);
    };
    engine::Album::AnswerNextPick({});  // the user chooses no photo
    const auto over = TestStage().Overlay()->childItems().size();
    Press(Page(), u"Bg/Tools/Btn_Import");
    Pass(0.5);
    EXPECT_EQ(TestStage().Overlay()->childItems().size(), over);
    Put(album.filePath("damaged.jpg"));
    engine::Album::AnswerNextPick({album.filePath("damaged.jpg")});
    Press(Page(), u"Bg/Tools/Btn_Import");
    ASSERT_TRUE(Until([&] { return Box() || crop(); }));
    ASSERT_FALSE(crop()) << "the user is to crop a photo that cannot be read";
    EXPECT_EQ(Message(), "图片无法读取，请换一张");
    Answer();
    pick();
    const QQuickItem* frame = Child(crop(), u"Frame");
    const auto framed = [&] { return frame->mapRectToScene(QRectF({}, frame->size())); };
    const QRectF whole = framed();
    {  // a finger on each of two corners
        Fingertip one(whole.topLeft()), other(whole.bottomRight());
        one.To(whole.topLeft() + QPointF(60, 40));
        other.To(whole.bottomRight() - QPointF(80, 30));
    }
    EXPECT_NEAR(framed().left(), whole.left() + 60, 2);
    EXPECT_NEAR(framed().top(), whole.top() + 40, 2);
    EXPECT_NEAR(framed().right(), whole.right() - 80, 2);
    EXPECT_NEAR(framed().bottom(), whole.bottom() - 30, 2);
    {  // one finger moves the frame while the other makes it wider
        Fingertip one(framed().center()), other(framed().bottomRight());
        other.To(whole.bottomRight());
        one.To(whole.center() + QPointF(100, 60));
    }
    EXPECT_NEAR(framed().right(), whole.right(), 2);
    EXPECT_NEAR(framed().bottom(), whole.bottom(), 2);
    Tap(Child(crop(), u"Button_Cancel"));
    ASSERT_TRUE(Until([&] { return !crop(); }));
    EXPECT_FALSE(Page()->Picture());

    pick();
    testing_ui::Drag(Child(crop(), u"Frame/Corner3"), {44, 44}, {-Child(crop(), u"Frame")->width() / 2 - 8, 0});
    Look("cutting-photo");
    const QSize screen = TestStage().size();
    Resize({screen.width(), screen.height() * 2 / 3});  // another application takes a part of the screen
    Pass(0.2);
    Tap(Child(crop(), u"Button_Confirm"));
    Resize(screen);
    ASSERT_TRUE(Until([&] { return !crop() && !TestStage().Overlay()->childItems().isEmpty(); }));
    Pass(0.2);
    QQuickItem* page = TestStage().Overlay()->childItems().last();
    for (const auto& [field, text] : {std::pair("Width", "1600"), std::pair("Height", "1500")})
        Child<engine::UIInput>(page, QString::fromLatin1(field))->SetInputText(text);
    Tap(Child(page, u"Button_Confirm"));
    ASSERT_TRUE(Until([] { return bool(Page()->Picture()); }));
    EXPECT_EQ(Page()->Data()._width, 1600);
    EXPECT_EQ(Page()->Data()._height, 1500);
    const QImage slab = Page()->Picture()->Image();
    EXPECT_NEAR(slab.width(), 296, 4);
    EXPECT_EQ(slab.height(), 300);
    EXPECT_LT(slab.pixelColor(slab.width() - 3, 150).red(), 40) << "nothing of what stood beside it";
    EXPECT_EQ(QDir(util::Util::GetCachPaht()).entryList(QDir::Files), QStringList()) << "no copy of a photo is left";
}

TEST_F(CuttingTool, APhotoThatAFullDiskDoesNotTakeIsTold) {
    SmallDisk disk(util::Util::GetCachPaht().chopped(1), 256);
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    Bench();
    engine::Album::AnswerNextPick({QStringLiteral(STONE_WORLD "/files/photos/bare-room.jpg")});
    Press(Page(), u"Bg/Tools/Btn_Import");
    const auto crop = [] { return engine::FirstOfType<tools::CropFrame>(TestStage().Overlay()); };
    ASSERT_TRUE(Until([&] { return crop() != nullptr; }));
    Pass(0.2);
    disk.Fill();
    Tap(Child(crop(), u"Button_Confirm"));
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "请检查设备的存储空间后重新选择");
    EXPECT_FALSE(crop());
}

TEST_F(CuttingTool, WhatIsChosenWhileTheSlabIsReadStays) {
    const records::SceneProduct stone = Stone("5219"), other = Stone("5220");
    Bench();
    const auto isOn = [](const char* way) {
        return Child<engine::UIToggle>(Page(), QStringLiteral("Bg/CutType/Toggle_%1").arg(way))->IsOn();
    };
    const auto typed = [](const char* side) {
        return Child<engine::UIInput>(Page(), QStringLiteral("Bg/Content/Size/%1/Ifd").arg(side))->InputText().toInt();
    };
    {
        const SlowWork slow;
        Dispatch<scene::SceneProductSelectedSignal2Cmd>(stone);
        Press(Page(), u"Bg/CutType/Toggle_Hor");
        Write(Page(), u"Bg/Content/Size/Height/Ifd", "300");
        Press(Page(), u"Bg/Text_Desc");  // the editing ends
    }
    ASSERT_TRUE(Until([] { return bool(Page()->Picture()); }));
    EXPECT_TRUE(isOn("Hor"));
    EXPECT_EQ(typed("Width"), Page()->Data()._width) << "grooves go from edge to edge";
    EXPECT_EQ(typed("Height"), 300);
    {
        const SlowWork slow;
        for (const auto& next : {other, stone}) Dispatch<scene::SceneProductSelectedSignal2Cmd>(next);
    }
    EXPECT_TRUE(Until([&] { return isOn("Cross"); })) << "the next slab begins with the usual way";
    Pass(0.3);
    EXPECT_EQ(typed("Height"), 300);
}

TEST_F(CuttingTool, EachWayOfCuttingShowsWhatItGives) {
    Bench();
    Page()->ProductSelected(Slab(300, 300), Texture::Make(300, 300, Qt::darkGreen));
    EXPECT_EQ(Shown(), QSize(300, 300));
    Size("300", "99");
    EXPECT_EQ(Message(), "输入信息不能为空或0，最小值为100mm");
    Answer();
    Pass(0.3);
    EXPECT_FALSE(Box()) << "it is a small tile";
    EXPECT_EQ(Shown(), QSize(300, 300));
    Page()->ProductSelected(Slab(3000, 1700), Texture::Make(600, 340, Qt::darkGreen));
    EXPECT_EQ(Shown(), QSize(2400, 1600)) << "not in pieces of the tile's size, which nobody has typed";
    const std::tuple<const char*, QSize, const char*> ways[] = {
        {"Toggle_Hor", {3000, 1600}, "制作墙面横向凹槽效果"},
        {"Toggle_Ver", {2400, 1700}, "制作墙面竖向凹槽效果"},
        {"Toggle_CrissCross", {2400, 1600}, "制作工字形无序铺装效果"},
        {"Toggle_Single", {800, 800}, "拖动选区选取一个区域切割"},
        {"Toggle_Cross", {2400, 1600}, "按尺寸最大化无序铺装效果"}};
    for (const auto& [toggle, size, text] : ways) {
        Press(Page(), QStringLiteral("Bg/CutType/%1").arg(toggle));
        Pass(0.1);
        EXPECT_EQ(Shown(), size) << toggle;
        EXPECT_EQ(engine::GetText(Page(), u"Bg/Text_Desc"), text);
        if (size.height() == 1700) Look("cutting-grooves");
    }
    Press(Page(), u"Bg/Content/GapType/Toggle_Bevel");
    Press(Page(), u"Bg/CutType/Toggle_Single");
    EXPECT_TRUE(Child<engine::UIToggle>(Page(), u"Bg/Content/GapType/Toggle_Bevel")->IsOn());
    Press(Page(), u"Bg/CutType/Toggle_Cross");
    Size("99", "800");
    EXPECT_EQ(Message(), "输入信息不能为空或0，最小值为100mm");
    Answer();
    Pass(0.3);
    Size("4000", "800");
    EXPECT_EQ(Message(), "尺寸输入过大");
    Answer();
    Pass(0.3);
    EXPECT_EQ(Shown(), QSize(3000, 1600)) << "as wide as the slab";

    // Cropping half of the picture leaves half of the stone, also when the picture is turned afterwards.
    Press(Page(), u"Bg/Tools/Btn_RotateCut");
    Pass(0.2);
    testing_ui::Drag(Child(Page(), u"Crop/Frame/Corner3"), {44, 44}, {-Child(Page(), u"Crop/Frame")->width() / 2, 0});
    Press(Page(), u"Crop/Btn_Rotate");
    Look("cutting-crop");
    Press(Page(), u"Crop/Button_Confirm");
    ASSERT_TRUE(Until([] { return Page()->Data()._width == 1700; }));
    EXPECT_NEAR(Page()->Data()._height, 1500, 30);
    EXPECT_EQ(Shown(), QSize(1700, 800)) << "no wider than what is left";
    Page()->ProductSelected(Slab(1200, 600), Texture::Make(600, 300, Qt::darkGreen));
    EXPECT_EQ(Shown(), QSize(1200, 600));
    Pass(0.3);
    EXPECT_FALSE(Box()) << "nobody has typed a size";
}

}  // namespace
