#pragma once
#include "patterns/Pattern.h"
#include "patterns/Register.h"
#include "scene_core/Stones.h"

using namespace scene;
using engine::Child;
using records::BoardType, records::HpData, records::HpInfo, records::HpType, records::ModelProducts,
    records::SceneProduct, records::SchemeType;

// A real room, and patterns of all kinds to lay there.
class Patterns : public StoneTest {
 protected:
    Patterns() { patterns::Bind(context); }

    // Drags a finger on the screen from where the point `from` of the room shows to where `to` shows.
    static void Finger(QVector3D from, QVector3D to) {
        Drag(TestStage().contentItem(), Shown(from), Shown(to) - Shown(from));
        Settle();
    }
    static QPointF Shown(QVector3D point) {
        return engine::Screen::ToItem(engine::Camera::Main()->WorldToScreen(point).toVector2D(),
                                      TestStage().contentItem());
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
    // A case as the tools save it as a product: its picture, and those of a corner and a side.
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
        const auto saving = SaveCustomizeProduct(
            row, {.picture = picture(".jpg"), .more = {{"Z.jpg", picture("_z.jpg")}, {"B.jpg", picture("_b.jpg")}}});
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
    // Millimetres over the floor.
    static float Above(const HpBase* pattern) { return GetNode(pattern)->Position().y() * 1000; }
    static void Undo() {
        UndoRedoMgr::Instance().Undo();
        Settle();
    }
};
