/*
 * Drives the editor page for border schemes by taps on the window, and checks the outcome in the
 * database, the pictures and the room. Each test first puts stones on the device, then opens a
 * room or calls Bench, and then downloads a scheme and opens it from the list; only then are there
 * slots to fill. From there the scheme is saved as a product of the user's own, or applied, which
 * closes the page and lets a tap on the floor lay the border.
 */
#include "SchemeLibrary.h"
#include "records/ModelProducts.h"
#include "scene/core/UndoRedoMgr.h"
#include "tools/borders/WaveGuideProcessView.h"

using engine::Child;
using records::BoardType, records::HpType;

namespace {

class Borders : public SchemeLibrary {
 protected:
    // Null while the page is not open, which the waits for its closing rely on. Lay and StoneOf
    // dereference it, so they need an open page.
    static tools::WaveGuideProcessView* Page() {
        return qobject_cast<tools::WaveGuideProcessView*>(View(ui::WaveGuideProcessViewUI()));
    }
    // Blocks count from 0. This hides the Slot of the base class, which therefore has to be called
    // by its full name.
    static tools::ItemProcessProdcutSelect* Slot(int block) { return SchemeLibrary::Slot(Page(), block); }
    static void AwaitPage() { AwaitSlots(Page()); }
    // Puts the stones of the scheme's first case, and one more, on the device.
    static void BringStones(const QString& scheme) {
        const auto cases = Sql().GetProcessCases(scheme, 2);
        ASSERT_FALSE(cases.empty());
        const auto ids = engine::ParseJson<QMap<QString, QString>>(cases.front().rel_products);
        // Iterating over a QMap gives its values, so the ids are taken here and not the keys.
        for (const QString& id : *ids) Stone(id);
        Stone("5219");
    }
    // Downloads the scheme and opens it from the list.
    static void OpenFromList(const QString& id) {
        Kind("Bdx");
        Tap(Child(Cell(id), u"Btn_download"));
        ASSERT_TRUE(Until([&] { return Sql().GetTWaveGuideById(id)->_is_down == 1; }));
        Tap(Child(Cell(id), u"Btn_Img"));
        AwaitPage();
    }
    static void Lay(int block, const QString& id) {
        Slot(block)->SetData(Stone(id));
        ASSERT_TRUE(Until([&] { return Page()->SelectedCase()->Case().GetSceneProduct(block)._id == id; }));
        Pass(0.2);
    }
    static QString StoneOf(int block) { return Page()->SelectedCase()->Case().GetSceneProduct(block)._id; }
    static scene::HpBase* ApplyAndTap() {
        Press(Page(), u"Bg/Bottom/Button_Apply");
        // The ASSERT macros return without a value and do not compile in a function that returns a
        // pointer. EXPECT notes failures here, and callers check the result for null.
        EXPECT_TRUE(Until([] { return !Page(); }));
        EXPECT_EQ(engine::GetText(engine::FirstOfType<ui::Tips>(TestStage().Overlay()), u"Content/Text"),
                  "请点击要铺贴的石材区域");
        Pass(0.4);
        TapFloor();
        EXPECT_TRUE(Until([] { return Manager().SelectedHp() != nullptr; }));
        Until([] { return Manager().IsQuiet(); });
        EXPECT_FALSE(engine::FirstOfType<ui::Tips>(TestStage().Overlay()));
        return Manager().SelectedHp();
    }
    static void EditInRoom() {
        Press(View(ui::Scene3dHomeViewUI()), u"Bottom/Toggle_Edit");
        AwaitPage();
    }
};

TEST_F(Borders, ABorderTakesStoneIsSavedLaidAndChangedInTheRoom) {
    BringStones("511");
    Open("1002");
    Press(View(ui::Scene3dHomeViewUI()), u"Left/Top_Layout/Tog_Pave");
    Pass(0.5);
    OpenFromList("511");
    Look("border");
    Lay(2, "5219");
    Look("border-filled");

    Press(Page(), u"Bg/Bottom/Btn_Save");
    ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    Pass(0.3);
    Press(View(ui::SaveMyProductViewUI()), u"Content/Frame/Toggle_Save2Photo");
    Press(View(ui::SaveMyProductViewUI()), u"Content/Button_Save");
    const auto own = [] {
        return Sql().QueryList<data::TCustomizeProduct>("select * from TCustomizeProduct where property = 0");
    };
    ASSERT_TRUE(Until([&] { return own().size() == 1; }));
    EXPECT_EQ(own().front().type, int(BoardType::WAVE_GUIDE_CS));
    const auto made = engine::ParseJson<records::ModelProducts>(own().front().info);
    ASSERT_TRUE(made);
    EXPECT_EQ(made->dataId, "511");
    // Block 2 of the page is product_3 in the saved data: the keys count from 1, the blocks from
    // 0.
    EXPECT_EQ(made->productDict["product_3"]._id, "5219");
    const QString folder = util::Util::CustomizeProductPath() + own().front().id;
    const auto scheme = Sql().GetTWaveGuideById("511");
    // The pictures are saved with two pixels for each unit of the scheme's widths: a z_width of
    // 150 gives 300 pixels.
    EXPECT_EQ(QImage(folder + "/Z.jpg").width(), 2 * scheme->z_width);
    EXPECT_EQ(QImage(folder + "/B.jpg").width(), 2 * scheme->b_width);
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "图片已保存至相册");
    Answer();
    Pass(0.4);

    scene::HpBase* border = ApplyAndTap();
    ASSERT_TRUE(border);
    Look("border-laid");
    EXPECT_EQ(border->Data().type, HpType::Two);
    EXPECT_EQ(border->Data().width, scheme->width);
    const QString before = border->Data().customizeId;

    EditInRoom();
    EXPECT_EQ(StoneOf(2), "5219");
    Lay(3, "5219");
    Look("border-again");
    Press(Page(), u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    Until([] { return Manager().IsQuiet(); });
    Look("border-changed");
    // The edit changes the border that lies there instead of laying a second one, so the pointer
    // from before still holds. Its customizeId is new, and by that Undo is checked below.
    EXPECT_EQ(Manager().SelectedHp(), border);
    EXPECT_NE(border->Data().customizeId, before);
    EXPECT_EQ(border->Centre()->Board().id, "5219");
    scene::UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(border->Data().customizeId, before);

    // A scheme that is missing on the device is downloaded again before it is edited.
    const QString package = util::Util::GetWaveGuidePath("511");
    util::FileUtil::DeleteDirectoryAndFiles(package);
    EditInRoom();
    EXPECT_EQ(StoneOf(2), "5219");
    EXPECT_TRUE(QFileInfo::exists(package));
    TakeLog();
}

TEST_F(Borders, CornersAndSidesTakeStoneThoughNobodyToldTheirWidth) {
    BringStones("511");
    Sql().Execute("update TWaveGuide set z_width = 0, b_width = 0 where id = '511'");
    Bench();
    OpenFromList("511");
    // Starts reading the scheme's own textures for the comparison while the test goes on. The wait
    // below covers this as well as the view, because Value needs a finished reading.
    const auto before = tools::ReadWaveGuideTextures(Page()->SelectedCase()->Data());
    Lay(0, "5219");
    Press(Page(), u"Bg/Bottom/Btn_Save");
    ASSERT_TRUE(Until([&] { return View(ui::SaveMyProductViewUI()) && before.Done(); }));
    const records::PaveWaveTextures& now = *model->WGPara.wgTextures;
    EXPECT_NE(now._zTextrue->Image(), before.Value()._zTextrue->Image());
    EXPECT_NE(now._bTexture->Image(), before.Value()._bTexture->Image());
}

// Otherwise the corners of the saved border would show another stone than its whole picture.
TEST_F(Borders, AStoneThatIsDeletedMeanwhileIsMissed) {
    BringStones("511");
    Bench();
    OpenFromList("511");
    Lay(2, "5219");
    util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(util::Util::ProductPath(), "5219"));
    Press(Page(), u"Bg/Bottom/Btn_Save");
    // Waits for either outcome, so that a page which saves in spite of the missing stone fails at
    // once and not after the 60 seconds of Until.
    ASSERT_TRUE(Until([] { return Box() || View(ui::SaveMyProductViewUI()); }));
    EXPECT_FALSE(View(ui::SaveMyProductViewUI()));
    EXPECT_EQ(Message(), "当前资源不存在");
    Answer();
    Pass(0.3);
    EXPECT_EQ(StoneOf(2), "5219") << "the page keeps what was edited";
    Stone("5219");
    Press(Page(), u"Bg/Bottom/Btn_Save");
    EXPECT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    TakeLog();
}

// Lays the stone in the centre, because that takes longest: the slabs of the centre are mirrored.
TEST_F(Borders, AStoneHasTheSizeThatTheModelHasByThen) {
    BringStones("502");
    Bench();
    OpenFromList("502");
    const int centre = Page()->Data().count - 1;
    const auto lay = [&](int step) {
        // Lay would wait until the stone is in the case. Here the height has to change while that
        // is still under way, so the slot is set directly.
        Slot(centre)->SetData(Stone("5219"));
        auto height = Child<engine::UIInput>(Page(), u"Bg/Content/SizeGroup/Height/Ifd");
        for (int frame = 0; frame < 10; ++frame) {
            height->SetFocused(true);
            // Each round takes one frame, as Pass(0.01) is shorter than 1/60 second. Unless the
            // field limits it, a step of 50 brings a height of 1000 to 1500 in ten rounds; a step
            // of 0 keeps it.
            height->SetInputText(QString::number(height->InputText().toInt() + step), true);
            height->SetFocused(false);
            Pass(0.01);
        }
        Pass(2);
        return engine::World::Instance().Persistent()->Find("C")->GetMesh()->Uv()[0];
    };
    const QVector2D meanwhile = lay(50);
    // The second call lays the same stone at the height that the first one reached, with no change
    // meanwhile, and so gives the coordinates to compare with.
    EXPECT_LT((meanwhile - lay(0)).length(), 0.001f) << meanwhile.x() << ", " << meanwhile.y();
}

TEST_F(Borders, AModelIsLaidAsItStoodInTheEditor) {
    BringStones("502");
    Open("1002");
    Press(View(ui::Scene3dHomeViewUI()), u"Left/Top_Layout/Tog_Pave");
    Pass(0.5);
    OpenFromList("502");
    Pass(1);
    Look("border-model");
    Lay(0, "5219");
    Pass(2);
    Look("border-model-filled");
    scene::HpBase* border = ApplyAndTap();
    ASSERT_TRUE(border);
    Look("border-model-laid");
    EXPECT_EQ(border->Data().type, HpType::Six);
    EditInRoom();
    EXPECT_EQ(StoneOf(0), "5219");

    // When the border is higher than wide, its picture has the sides, too.
    for (const auto& [side, size] : {std::pair("Width", "1500"), std::pair("Height", "6000")}) {
        Write(Page(), QStringLiteral("Bg/Content/SizeGroup/%1/Ifd").arg(side), size);
        Press(Page(), u"Bg/Text_Title");
    }
    Pass(0.5);
    Look("border-model-high");
    Press(Page(), u"Bg/Bottom/Btn_Save");
    ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    const QImage picture = model->ComposedTextrue()->Image();
    // 6000 by 1500 is four to one.
    EXPECT_EQ(picture.height(), picture.width() * 4);
    const int width = picture.width(), height = picture.height(), edge = width / 20;
    const auto light = [&](int x, int y) {  // the lightness of the stone there
        // Scaling the patch smoothly to a single pixel averages it, so that no single speck of the
        // stone decides.
        return picture.copy(x, y, edge, edge)
            .scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
            .pixelColor(0, 0)
            .lightness();
    };
    // Each point is the upper left corner of a patch at the middle of one side. The right and
    // lower ones begin one patch further in, because QImage::copy fills what lies outside the
    // picture with zeros, which would pass as dark.
    for (const QPoint at :
         {QPoint(0, height / 2), {width - edge, height / 2}, {width / 2, 0}, {width / 2, height - edge}})
        EXPECT_LT(light(at.x(), at.y()), 100) << at.x() << ", " << at.y();
    EXPECT_GT(light(width / 2, height / 2), 150);
}

}  // namespace
