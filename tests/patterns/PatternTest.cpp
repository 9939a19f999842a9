#include "engine/core/Events.h"
#include "engine/scene/CameraView.h"
#include "patterns/HPSelected.h"
#include "patterns/Placing.h"
#include "patterns/Register.h"
#include "scene_core/Stones.h"

using namespace scene;
using records::BoardType, records::HpData, records::HpInfo, records::HpType, records::ModelProducts, records::SceneProduct,
    records::SchemeType;

namespace {

class Patterns : public StoneTest {
 protected:
    Patterns() {
        static const bool registered = (patterns::Register(), true);
        EXPECT_TRUE(registered);
        patterns::Bind(context);
    }

    static void Settle() {
        Until([] { return Manager().IsQuiet(); });
        Pass(0.05);
    }
    // A finger on the room, where that point of it shows.
    static void Finger(QVector3D from, QVector3D to) {
        const engine::Camera* camera = engine::Camera::Main();
        QQuickItem* screen = TestStage().contentItem();
        const auto on = [&](QVector3D point) { return engine::Screen::ToItem(camera->WorldToScreen(point).toVector2D(), screen); };
        Drag(screen, on(from), on(to) - on(from));
        Settle();
    }
    static void Put(OperateType tool, const std::any& para, float along = 0) {
        Manager()._operateSystem.SetState(tool, para);
        const QVector2D at = Place(Surface("Floor")) + QVector2D(along, 0);
        QQuickItem* screen = TestStage().contentItem();
        Drag(screen, engine::Screen::ToItem(at, screen), {}, 1);
        Pass(0.4);
        Settle();
        ASSERT_TRUE(Manager().SelectedHp());
    }
    static HpInfo Info(HpType type) {
        HpInfo info;
        info.hpData = std::make_shared<HpData>();
        info.hpData->type = type;
        return info;
    }
    static std::vector<ReviseMesh*> Pieces(const HpBase* pattern) {
        return engine::ComponentsBelow<ReviseMesh>(static_cast<const Node*>(pattern->Carrier()));
    }
    // What the tools save of a case: its picture, and those of a corner and a side.
    static SceneProduct Case(const QString& scheme, BoardType kind, int side) {
        const QString files = QStringLiteral(STONE_WORLD "/files/border/%1/").arg(scheme);
        ModelProducts products;
        products.dataId = scheme;
        products.width = products.height = side;
        const int slots = Sql().GetTWaveGuideById(scheme)->total_lump;
        for (int i = 0; i < slots; ++i)
            products.productDict[QStringLiteral("product_%1").arg(i + 1)] = Stone(QString::number(5219 + i));
        data::TCustomizeProduct row = CreateCustomizeProduct();
        row.type = int(kind);
        row.width = row.height = side;
        row.info = engine::WriteJson(products);
        const QString name = QFileInfo::exists(files + "case_1.jpg") ? "case_1" : "case";
        const auto picture = [&](const char* end) { return engine::Texture::FromFile(files + name + end); };
        const auto saving = SaveCustomizeProduct(row, {.picture = picture(".jpg"), .more = {{"Z.jpg", picture("_z.jpg")}, {"B.jpg", picture("_b.jpg")}}});
        EXPECT_TRUE(Until([&] { return saving.Done(); }));
        return ProductOf(row);
    }
    static QImage Seen(const QString& name) {
        SceneMgr::Select(nullptr);
        Manager()._operateSystem.SetState(OperateType::None);
        Settle();
        return Shot(name);
    }
    static Node* GetNode(const HpBase* pattern) { return static_cast<Node*>(pattern->Carrier()); }
    static void Undo() {
        UndoRedoMgr::Instance().Undo();
        Settle();
    }
};

TEST_F(Patterns, OfEveryKindAreSizedDressedCopiedAndFoundAgain) {
    const QString zip = STONE_WORLD "/files/border/502/502.zip";
    ASSERT_EQ(util::FileUtil::ExtractZipFile(zip, {}, util::Util::GetWaveGuidePath("502")), "");
    struct Kind {
        const char* name;
        OperateType tool;
        std::function<std::any()> para;
    };
    const auto info = [](HpType type) { return [type] { return std::any(Info(type)); }; };
    const Kind kinds[] = {
        {"single", OperateType::SINGLE, [] { return std::any(Stone("5219")); }},
        {"one", OperateType::Hp, info(HpType::One)},
        {"two", OperateType::Hp, info(HpType::Two)},
        {"three", OperateType::Hp, info(HpType::Three)},
        {"four", OperateType::Hp, info(HpType::Four)},
        {"five", OperateType::Hp, info(HpType::Five)},
        {"tile", OperateType::Hp, info(HpType::HuaPian)},
        {"waterjet", OperateType::SINGLE, [] { return std::any(Case("501", BoardType::MOSAIC, 2000)); }},
        {"border", OperateType::SINGLE, [] { return std::any(Case("511", BoardType::WAVE_GUIDE_CS, 2400)); }},
        {"model", OperateType::SINGLE, [] { return std::any(Case("502", BoardType::WAVE_GUIDE_MODEL, 2400)); }}};
    Open("1002");
    for (const Kind& kind : kinds) {
        SCOPED_TRACE(kind.name);
        const QString name = QStringLiteral("pattern-%1").arg(QLatin1String(kind.name));
        Put(kind.tool, kind.para());
        HpBase* pattern = Manager().SelectedHp();
        const float width = pattern->Data().width, height = pattern->Data().height;

        // Its right side, for who looks at it, goes outwards; the left one stays.
        const Node* node = GetNode(pattern);
        const QVector3D left = node->ToWorld({width / 2000, 0, 0}), side(-width / 2000 + 0.08f, 0, 0);
        Finger(node->ToWorld(side), node->ToWorld(side - QVector3D(0.4f, 0, 0)));
        EXPECT_NEAR(pattern->Data().width, width + 400, 12);
        EXPECT_EQ(pattern->Data().height, height);
        EXPECT_LT((node->ToWorld({pattern->Data().width / 2000, 0, 0}) - left).length(), 0.002f);
        Shot(name + "-frame");
        Undo();
        EXPECT_EQ(pattern->Data().width, width);
        UndoRedoMgr::Instance().Redo();

        const char* stones[] = {"5220", "5219", "5221", "5222", "5223"};
        int next = 0;
        for (ReviseMesh* piece : Pieces(pattern)) {
            const QString before = piece->Board().id;
            if (!before.isEmpty()) continue;
            pattern->ApplyProduct(*piece, Stone(stones[next++ % 5]));
            Settle();
            EXPECT_FALSE(piece->Board().id.isEmpty());
        }
        const QVector3D place = node->Position();
        pattern->Clone();
        Settle();
        EXPECT_NE(Manager().SelectedHp(), pattern);
        EXPECT_EQ(Manager()._hpList.size(), 2u);
        Undo();
        EXPECT_EQ(Manager()._hpList.size(), 1u);
        EXPECT_EQ(node->Position(), place);

        const QImage laid = Seen(name);
        const QString design = Manager().GetSceneInfo();
        pattern->Delete();
        EXPECT_NE(Seen(name + "-gone"), laid);
        ASSERT_TRUE(Manager().RevertScene(design));
        EXPECT_EQ(Seen(name + "-again"), laid);
        EXPECT_EQ(Manager().GetSceneInfo().size(), design.size());
        Manager()._hpList[0]->Delete();
    }
}

}  // namespace
