/*
 * Drives the shortcut bar as a user would: it lays stones or patterns in a real room, taps
 * surfaces and entries, types sizes, and compares what the bar offers with what the room then
 * holds. The Shortcuts fixture builds the bar and turns its visible entries into one line of text,
 * so that a single string comparison covers labels and choice. Medallion gives the room a simple
 * pattern to size, copy and delete. What the bar offers follows the selection, so something has to
 * be selected first: by a tap, by laying a stone, or with Put.
 */
#include "engine/core/Events.h"
#include "engine/ui/Templates.h"
#include "scene/Register.h"
#include "scene/preview/PanoramaLook.h"
#include "scene/shortcuts/ShortcutBar.h"
#include "scene_core/Room.h"
#include "testing/Keyboard.h"

using namespace scene;
using engine::Child;
using records::BoardType, records::HpData, records::HpInfo, records::HpType, records::SceneProduct, records::SchemeType;

namespace {

// One board in a frame of three bands, each of which leaves at least half a metre.
class Medallion : public HpBase {
 public:
    Medallion(Node* node, const HpInfo& info) : HpBase(node) {
        _data = info.hpData;
        auto piece = new Node(QStringLiteral("Center"), node);
        auto quad = std::make_shared<engine::Mesh>();
        quad->SetVertices({{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}, {0.5f, 0.5f, 0}});
        quad->SetUv({{0, 0}, {0, 1}, {1, 0}, {1, 1}});
        // Each triangle is there in both windings (0, 2, 1 and 0, 1, 2), so the piece has a front
        // on either side, whichever way it is turned.
        quad->SetTriangles({0, 2, 1, 1, 2, 3, 0, 1, 2, 1, 3, 2});
        quad->RecalculateNormals();
        piece->SetMesh(quad);
        piece->SetMaterial(std::make_shared<engine::Material>());
        _centerMesh = new ReviseMesh(piece, ReviseType::Hp);
        // HPInfo stores the centre under the same key, and the two have to match for a pattern to
        // get its board back. Put fills no dict, so its patterns start with the plain piece.
        if (const auto centre = info.dict.find(QStringLiteral("Center")); centre != info.dict.end())
            _centerMesh->Revert(*centre);
        SetSize(_data->width, _data->height);
    }
    HpInfo HPInfo() const override {
        const auto node = static_cast<const Node*>(Carrier());
        return {_data,
                node->Position(),
                node->Rotation().toEulerAngles(),
                {{QStringLiteral("Center"), _centerMesh->CurrMeshInfo()}}};
    }
    void ApplyProduct(ReviseMesh& piece, const records::SceneProduct& product) override {
        piece.ChangeBoard(BoardOf(product));
    }
    void SetCenterStretch(SchemeType scheme) override {
        _data->schemeType = scheme;
        _centerMesh->ChangeSchemeType(scheme);
    }
    // Sizes are in millimetres and the scale is in metres: 2000 by 1500 scales the unit quad to 2
    // by 1.5.
    void SetSize(float width, float height) override {
        _data->width = width;
        _data->height = height;
        _centerMesh->GetNode()->SetLocalScale({width / 1000, height / 1000, 1});
    }
    void InputOutter(int width) override { SetBand(_data->outSquareWidth, width); }
    void InputMiddle(int width) override { SetBand(_data->outSquareWidth2, width); }
    void InputInner(int width) override { SetBand(_data->outSquareWidth3, width); }

 private:
    // A band runs along both sides, so it takes twice its width. At a width of 2010 a band of 200
    // leaves 1610 and is taken; at 600 one of 210 leaves 180, and the old value stays. Each band
    // is measured alone against the whole width.
    void SetBand(int& band, int width) {
        if (_data->width - 2 * float(width) >= 500) band = width;
    }
};

// The bar over a real room; the test stands for the page that holds it.
class Shortcuts : public RoomTest {
 protected:
    Shortcuts() {
        BindShortcuts(context);
        bar = engine::Templates::Create<ShortcutBar>(QStringLiteral("UI/Scene3D/ShortcutBar"), TestStage().Canvas());
    }
    ~Shortcuts() override { engine::Destroy(bar); }

    // A drag over no distance is a tap. On a surface that is already selected it ends the
    // selection, so a test has to know the selection before calling this.
    static void TapRoom(const ReviseMesh* piece) {
        testing_ui::Drag(TestStage().Canvas(), engine::Screen::ToItem(Place(piece), TestStage().Canvas()), {}, 1);
        Pass(0.6);
    }
    static void TapCeiling() {  // the ceiling takes no stone
        testing_ui::Drag(TestStage().Canvas(), {200, 40}, {}, 1);
        Pass(0.6);
    }
    // Takes the object name without its prefix, not the label: "FourPiece" finds Toggle_FourPiece.
    // The pause lets the bar follow the change before it is read.
    void Choose(const char* name) {
        QQuickItem* entry = Child(bar, QStringLiteral("Toggle_%1").arg(QLatin1String(name)));
        entry->parentItem()->ensurePolished();  // moves the entry to the place where the next frame shows it
        Tap(entry);
        Settle(0.5);
    }
    // The entries from left to right; what is chosen has a star.
    QString Shown() const {
        // Two visible entries with the first one on give "平铺* 乱铺". An empty string means that no
        // entry is visible, which is how the tests see a bar without offers.
        QStringList names;
        for (const auto toggle : bar->findChildren<engine::UIToggle*>()) {
            if (toggle->isVisible()) names << toggle->Text() + QLatin1String(toggle->IsOn() ? "*" : "");
        }
        return names.join(u' ');
    }
    // Builds the pattern, adds it to the manager's list and selects it. The data is copied, so
    // later sizes have to be read from the pattern, not from the caller's variable.
    HpBase* Put(const ReviseMesh* floor, HpData data) {
        HpBase::AddKind(data.type, [](Node* node, const HpInfo& info) { return new Medallion(node, info); });
        HpInfo info;
        info.hpData = std::make_shared<HpData>(data);
        const auto hit = engine::Raycast(engine::Camera::Main()->ScreenRay(Place(floor)));
        info.position = hit->point + QVector3D(0, 0.02f, 0);
        // The quad stands in the x-y plane; a quarter turn about x lays it flat.
        info.angle = {-90, 0, 0};
        HpBase* pattern = HpBase::GenerateHpByInfo(info);
        Manager()._hpList.push_back(pattern);
        Manager()._operateSystem.Change2Selected(pattern, pattern->Centre());
        return pattern;
    }
    QString Text(const char* path) const {
        return engine::GetText(bar, QStringLiteral("Size/%1").arg(QLatin1String(path)));
    }
    // Types as a user does. The old text goes first, or the new digits would be added to it, and
    // the loss of focus makes the bar take the value. With an empty text the field is simply left
    // blank.
    void Enter(const char* path, const QString& text) {
        auto field = Child<engine::UIInput>(bar, QStringLiteral("Size/%1").arg(QLatin1String(path)));
        field->SetInputText({});
        Tap(field);
        Type(text);
        field->SetFocused(false);
        Pass(0.02);
    }

    QPointer<ShortcutBar> bar;
};

TEST_F(Shortcuts, TellHowASurfaceIsLaid) {
    Open("1001");
    EXPECT_EQ(Shown(), "");
    const ReviseMesh* floor = Surface("Floor");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), Place(floor)));
    Settle(0.5);
    EXPECT_EQ(Shown(), "平铺* 乱铺 四拼 工字");
    Choose("FourPiece");
    EXPECT_EQ(floor->Board()._schemeType, SchemeType::FourPiece);
    EXPECT_EQ(Shown(), "平铺 乱铺 四拼* 工字");
    Shot("shortcuts-floor");
    // A tap on the chosen entry must neither switch it off nor record a step: the single Undo
    // below gets straight back to 平铺.
    Choose("FourPiece");
    EXPECT_EQ(Shown(), "平铺 乱铺 四拼* 工字") << "chosen already";

    UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(Shown(), "平铺* 乱铺 四拼 工字");
    UndoRedoMgr::Instance().Redo();
    EXPECT_EQ(Shown(), "平铺 乱铺 四拼* 工字");

    bar->SetBottomShortcutActive(false);
    EXPECT_EQ(Shown(), "");
    bar->SetBottomShortcutActive(true);
    EXPECT_EQ(Shown(), "平铺 乱铺 四拼* 工字");

    TapRoom(floor);
    EXPECT_EQ(Shown(), "") << "a second tap takes the selection back";
    // Goes from 四拼 back to 平铺 while nothing is selected. The bar stays empty, and the change shows
    // further down, when the floor is selected again.
    UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(Shown(), "");
    const ReviseMesh* wall = Surface("CoreHT");
    TapRoom(floor);
    TapRoom(wall);
    TapRoom(floor);
    EXPECT_EQ(Shown(), "平铺* 乱铺 四拼 工字") << "another surface was selected in between";
    TapCeiling();
    EXPECT_EQ(Shown(), "");
}

// The first entry depends on the wall and on the choice: 三拼 while three slabs lie side by side, 单板
// after another scheme, and neither of them for a cut board or a wall matched in fours.
TEST_F(Shortcuts, OfferTheLayoutOfAMainWall) {
    Open("1001");
    const ReviseMesh* wall = Surface("CoreHT");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5220"), Place(wall)));
    Settle(0.5);
    EXPECT_EQ(Shown(), "三拼* 平铺 乱铺 四拼 工字 删除");
    EXPECT_EQ(wall->Board().paving_style, 3) << "side by side: the wall is wide";
    Shot("shortcuts-wall");
    Choose("Tiling");
    EXPECT_EQ(Shown(), "单板 平铺* 乱铺 四拼 工字 删除");
    Choose("All");
    EXPECT_EQ(wall->Board()._schemeType, SchemeType::StretchAll_All);
    EXPECT_EQ(wall->Board().paving_style, 1);
    EXPECT_EQ(Shown(), "单板* 平铺 乱铺 四拼 工字 删除");
    Shot("shortcuts-wall-whole");
    SceneProduct cut = Stone("5220");
    cut._boardType = BoardType::Cut;
    ASSERT_TRUE(Manager().RaycastChangeProduct(cut, Place(wall)));
    Settle();
    EXPECT_EQ(Shown(), "平铺* 乱铺 四拼 工字 删除") << "what a tool has made is not matched";

    Open("1002");
    TapRoom(Surface("CoreVF"));
    EXPECT_EQ(Shown(), "平铺* 乱铺 四拼 工字 删除") << "matched in fours: never one board";
}

TEST_F(Shortcuts, OfferWhatGraniteCanBecome) {
    Install("1001");
    // Has to happen between Install and Open, so that the room opens with this function_id. The
    // same floor and stone offered four laying schemes in the first test and offer other entries
    // here.
    Sql().Execute("update TScene set function_id = ',22,' where id = '1001'");
    Open("1001");
    const ReviseMesh* floor = Surface("Floor");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), Place(floor)));
    Settle(0.5);
    // No entry has a star here, because they name what the stone can become. Once LitchiSurface is
    // chosen, 荔枝面 gives place to 光面, the way back.
    EXPECT_EQ(Shown(), "工字 十字 荔枝面 浅色缝");
    Choose("CrissCross");
    EXPECT_EQ(Shown(), "十字 无缝 荔枝面 浅色缝");
    const engine::TexturePtr dark = floor->GetNode()->GetMaterial()->GetTexture();
    Choose("LightColor");
    EXPECT_NE(floor->GetNode()->GetMaterial()->GetTexture()->Image(), dark->Image());
    Choose("LitchiSurface");
    EXPECT_EQ(Shown(), "十字 无缝 光面 深色缝");
    Shot("shortcuts-granite");
    UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(Shown(), "十字 无缝 荔枝面 深色缝");
    UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(Shown(), "十字 无缝 荔枝面 浅色缝");
    // Both steps are repeated so that the floor is rough when the wall is tapped. The wall must
    // offer 荔枝面 by its own state, not by the floor's.
    UndoRedoMgr::Instance().Redo();
    UndoRedoMgr::Instance().Redo();
    TapRoom(Surface("CoreHT"));
    EXPECT_TRUE(Shown().contains("荔枝面")) << "that wall is smooth: " << Shown().toStdString();
    records::GraniteSettingData::Instance() = {};
}

TEST_F(Shortcuts, TakeASurfaceAway) {
    Open("1001");
    const ReviseMesh* wall = Surface("CoreHT");
    TapRoom(wall);
    Choose("Delete");
    EXPECT_FALSE(wall->GetNode()->Active());
    EXPECT_EQ(Shown(), "");
    Shot("shortcuts-deleted");
    UndoRedoMgr::Instance().Undo();
    EXPECT_TRUE(wall->GetNode()->Active());
    TapRoom(wall);
    UndoRedoMgr::Instance().Redo();
    EXPECT_FALSE(wall->GetNode()->Active());
    EXPECT_EQ(Shown(), "");

    Open("1009");
    ReviseMesh* panel = Surface("CoreHT");
    TapRoom(panel);
    EXPECT_EQ(Shown(), "") << "furniture has no schemes";
    // The pattern brings the box up first, so that the next tap on the panel really has something
    // to hide.
    Put(Surface("Floor-display"), {.type = HpType::Two});
    Pass(0.1);
    const QQuickItem* box = Child(bar, u"Toggle_Delete")->parentItem()->parentItem();
    EXPECT_EQ(box->opacity(), 1);
    TapRoom(panel);
    EXPECT_EQ(box->opacity(), 0) << "an empty box";
    records::ApplyBoard cut = panel->Board();
    cut._boardType = BoardType::Cut_Tiling;
    panel->ChangeBoard(cut);
    TapRoom(panel);
    EXPECT_EQ(Shown(), "平铺* 乱铺 四拼 删除");
}

TEST_F(Shortcuts, SizeAPattern) {
    Open("1001");
    const ReviseMesh* floor = Surface("Floor");
    HpData data;
    data.type = HpType::Five;
    data.boardType = BoardType::MultiPiece;
    HpBase* pattern = Put(floor, data);
    EXPECT_EQ(Shown(), "复制 删除");
    EXPECT_EQ(Text("Text/Width_Ifd"), "2000");
    Shot("shortcuts-pattern");

    Tap(Child(bar, u"Size/Sliders/Width/Button_Add"));
    EXPECT_EQ(pattern->Data().width, 2010);
    Enter("Text/Height_Ifd", "1500");
    EXPECT_EQ(pattern->Data().height, 1500);
    EXPECT_EQ(pattern->Data().width, 2010);
    Enter("Text/Height_Ifd", "20000");
    EXPECT_EQ(pattern->Data().height, 10000) << "the most for a pattern with bands";
    Enter("Text/Height_Ifd", "");
    EXPECT_EQ(Text("Text/Height_Ifd"), "10000");

    data::TScene last = Manager().Scene();  // the furniture zone has no limits, but the user has left it
    last._usePage = int(records::EScenePage::CustomFurniture);
    Manager().Init(last, Manager().Surfaces());
    util::AppConst::InScene = false;
    // 20 and 200 are the limits themselves. 19 and 201 come after 200, so that a refused value
    // shows as the old 200; 19 is thus not raised to 20. A refused value also brings a message,
    // which Answer closes before the next turn.
    for (const auto& [typed, taken] : {std::pair(20, 20), {200, 200}, {19, 200}, {201, 200}}) {
        Enter("OutSetting/Middle/InputField", QString::number(typed));
        EXPECT_EQ(pattern->Data().outSquareWidth2, taken) << typed;
        EXPECT_EQ(Text("OutSetting/Middle/InputField"), QString::number(taken));
        EXPECT_EQ(bool(Box()), typed != taken);
        if (Box()) Answer();
    }
    // The buttons go beyond the limits for typing. A user who only looks at such a value gets no message.
    Tap(Child(bar, u"Size/OutSetting/Inner/Button_Add"));
    auto inner = Child<engine::UIInput>(bar, u"Size/OutSetting/Inner/InputField");
    Tap(inner);
    // Leaving the field with its text untouched must not count as typing: 210 stays, although 201
    // was refused when typed.
    inner->SetFocused(false);
    EXPECT_FALSE(Box());
    EXPECT_EQ(inner->InputText(), "210");
    Enter("OutSetting/Inner/InputField", "200");
    // At this width SetBand accepts no band over 50, since 600 - 2 * 50 = 500. The step from 200
    // to 210 is refused, and the field has to show the width the band kept.
    Enter("Text/Width_Ifd", "600");
    Tap(Child(bar, u"Size/OutSetting/Outer/Button_Add"));
    EXPECT_EQ(Text("OutSetting/Outer/InputField"), "200") << "there is no room for more";
    EXPECT_EQ(pattern->Data().outSquareWidth, 200);

    // On low screens the pattern shows beside its panel.
    for (const auto& [screen, most] : {std::pair(QSize(1280, 800), 328), {QSize(2000, 900), 212}}) {
        Resize(screen);
        EXPECT_TRUE(Until([this, most = most] { return Child(bar, u"Size")->height() <= most; })) << screen.width();
    }
    for (const char* side : {"Width", "Height"})
        testing_ui::ExpectInSightWhileWriting(Child(bar, QStringLiteral("Size/Text/%1_Ifd").arg(QLatin1String(side))));
}

TEST_F(Shortcuts, LeaveThePatternInSight) {
    Open("1001");
    HpData data;
    data.boardType = BoardType::MultiPiece;
    HpBase* pattern = Put(Surface("Floor"), data);
    const QQuickItem *panel = Child(bar, u"Size"), *entries = Child(bar, u"Toggle_Delete")->parentItem();
    // True if the item covers no part of the pattern that the probes meet. They ask what a touch
    // would hit at points 30 apart, so an item 100 wide is probed at 1, 31, 61 and 91.
    const auto isInSight = [&](const QQuickItem* item) {
        for (double x = 1; x < item->width(); x += 30) {
            for (double y = 1; y < item->height(); y += 30) {
                const auto hit = SceneMgr::Touched(engine::Screen::FromItem({x, y}, item));
                if (hit && engine::ComponentAbove<HpBase>(hit->node) == pattern) return false;
            }
        }
        return true;
    };
    // The pattern lies behind the panel, then behind the entries, each at its first place.
    for (const QQuickItem* before : {panel, entries}) {
        const auto under = engine::Raycast(
            engine::Camera::Main()->ScreenRay(engine::Screen::FromItem(before->boundingRect().center(), before)));
        static_cast<Node*>(pattern->Carrier())->SetPosition(under->point);
        for (const QSize screen : {QSize(1280, 960), {1280, 800}, {844, 390}}) {
            Resize(screen);
            for (const int edge : {2048, 1568}) {  // without the library, and with it
                engine::Events::Broadcast(MoveRotateRect, 0, edge);
                Pass(0.3);  // the bar slides to its place
                // Until ends at the first moment that passes, even in the middle of a slide, hence
                // the pause before it.
                EXPECT_TRUE(Until([&] { return isInSight(panel) && isInSight(entries); }))
                    << screen.width() << ", " << edge;
                Shot(QStringLiteral("shortcuts-in-sight-%1-%2x%3-%4")
                         .arg(before == panel ? "panel" : "entries")
                         .arg(screen.width())
                         .arg(screen.height())
                         .arg(edge));
            }
        }
        // Takes the pattern far away and waits for the entries to return to the lower half, so
        // that the second turn measures them at their first place too.
        Resize({1280, 960});
        static_cast<Node*>(pattern->Carrier())->SetPosition({0, 0, 100});
        EXPECT_TRUE(Until([&] { return entries->mapToItem(bar, {}).y() > bar->height() / 2; }));
    }
    // The library slides in over a room that stands still.
    pattern->SetSize(1000, 1000);
    Resize({1280, 800});
    engine::Events::Broadcast(MoveRotateRect, 0, 2048);
    EXPECT_TRUE(Until([&] { return panel->x() > 1000; }));
    const QPointF beside(-200, panel->height() / 2);
    const auto under = engine::Raycast(engine::Camera::Main()->ScreenRay(engine::Screen::FromItem(beside, panel)));
    static_cast<Node*>(pattern->Carrier())->SetPosition(under->point);
    Settle(0.5);
    EXPECT_GT(panel->y(), bar->height() / 2);
    // The room's right edge moves 480 to the left, from 2048 to 1568, and takes the panel towards
    // the pattern, which lies 200 beside it. The panel has to give way upwards.
    engine::Events::Broadcast(MoveRotateRect, 0, 1568);
    EXPECT_TRUE(Until([&] { return panel->y() < bar->height() / 2; }, 10));
    TapCeiling();
    EXPECT_FALSE(Manager().SelectedHp());
}

TEST_F(Shortcuts, OfferWhatThePatternAllows) {
    Open("1001");
    const ReviseMesh* floor = Surface("Floor");
    // Each row names a pattern and what is expected of it: entries, number of bands and longest
    // side. With bands the side ends at 10000, without them at 15000.
    const struct {
        HpType type;
        BoardType board;
        const char* entries;
        int bands;
        double longest;
    } cases[] = {{HpType::Single, BoardType::DEFAULT, "删除", 0, 15000},
                 {HpType::Single, BoardType::Paving, "删除", 0, 15000},
                 {HpType::One, BoardType::MultiPiece, "复制 删除", 0, 15000},
                 {HpType::Three, BoardType::MOSAIC, "编辑 复制 删除", 1, 10000},
                 {HpType::Four, BoardType::Cut, "删除", 2, 10000},
                 {HpType::Five, BoardType::Magic, "删除", 3, 10000},
                 {HpType::HuaPian, BoardType::DEFAULT, "平铺* 四拼 删除", 0, 15000},
                 {HpType::PinHua, BoardType::SSH, "单板 删除", 0, 15000}};
    for (const auto& [type, board, entries, bands, longest] : cases) {
        HpData data;
        data.type = type;
        data.boardType = board;
        HpBase* pattern = Put(floor, data);
        // This sets the scheme past the bar, which is therefore told to show its entries again
        // before they are read.
        pattern->SetCenterStretch(SchemeType::Tiling);
        bar->SetBottomShortcutActive(true);
        EXPECT_EQ(Shown(), entries) << int(type);
        int rows = 0;
        for (const char* row : {"Outer", "Middle", "Inner"})
            rows += Child(bar, QStringLiteral("Size/OutSetting/%1").arg(QLatin1String(row)))->isVisible();
        EXPECT_EQ(rows, bands) << int(type);
        EXPECT_EQ(Child<engine::UISlider>(bar, u"Size/Sliders/Width/Slider")->To(), longest) << int(type);
        if (board == BoardType::SSH) {
            Choose("All");
            EXPECT_EQ(Shown(), "平铺 删除");
        }
        if (board == BoardType::MultiPiece) {
            // The copy becomes the selection, so Delete removes the copy. The first pattern is
            // then selected again for the Delete that ends the turn.
            Choose("Clone");
            EXPECT_EQ(Manager()._hpList.size(), 2u);
            EXPECT_NE(Manager().SelectedHp(), pattern);
            Choose("Delete");
            EXPECT_EQ(Manager()._hpList.size(), 1u);
            Manager()._operateSystem.Change2Selected(pattern, pattern->Centre());
        }
        Choose("Delete");
        EXPECT_TRUE(Manager()._hpList.empty());
        EXPECT_EQ(Shown(), "");
        EXPECT_FALSE(Child(bar, u"Size")->isVisible());
    }

    // If a kind of pattern is there for it, a stone on a wall can become a single slab.
    ReviseMesh* wall = Surface("CoreHT");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5220"), Place(wall)));
    // Put has registered HpType::Single in the loop above, which gives the slab its kind. The
    // stone passes from the wall to the centre of the new pattern, hence the two checks of its id.
    bar->ActivingSingle(true);
    Settle(0.5);
    Shot("shortcuts-single");
    Choose("Single");
    EXPECT_NE(wall->Board().id, "5220");
    ASSERT_TRUE(Manager().SelectedHp());
    EXPECT_EQ(Manager().SelectedHp()->Centre()->Board().id, "5220");
    EXPECT_EQ(Shown(), "删除");
    Shot("shortcuts-single-slab");
}

}  // namespace
