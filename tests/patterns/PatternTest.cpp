#include "patterns/Patterns.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QtEndian>

#include "engine/platform/Reports.h"
#include "patterns/SizeDrag.h"
#include "records/SceneInfoCnvrtObj.h"
#include "scene/core/Standing.h"
#include "testing/Difference.h"
#include "util/AnalyticsMgr.h"

namespace {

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
    const QImage bare = Shot("pattern-none");
    for (const Kind& kind : kinds) {
        SCOPED_TRACE(kind.name);
        const QString name = QStringLiteral("pattern-%1").arg(QLatin1String(kind.name));
        Put(kind.tool, kind.para());
        HpBase* pattern = Manager().SelectedHp();
        const float width = pattern->Data().width, height = pattern->Data().height;

        // The side at the viewer's right is pulled outwards; the left side stays.
        const Node* node = GetNode(pattern);
        const QVector3D left = node->ToWorld({width / 2000, 0, 0}), side(-width / 2000 + 0.08f, 0, 0);
        Finger(node->ToWorld(side), node->ToWorld(side - QVector3D(0.4f, 0, 0)));
        EXPECT_NEAR(pattern->Data().width, width + 400, 12);
        EXPECT_EQ(pattern->Data().height, height);
        EXPECT_LT((node->ToWorld({pattern->Data().width / 2000, 0, 0}) - left).length(), 0.002f);
        const QImage framed = Shot(name + "-frame");
        const auto seen = [&](const QImage& screen, float outside) {  // at the upper left corner
            const QVector3D place(pattern->Data().width / 2 + outside, pattern->Data().height / 2 + outside, 0);
            return screen.pixelColor(Shown(node->ToWorld(place / 1000)).toPoint()).name();
        };
        EXPECT_EQ(seen(framed, 50), seen(bare, 50)) << "the pattern stands out over its corner";
        EXPECT_EQ(seen(framed, -20), util::AppConst::COLOR_SELECTED.name()) << "no handle lies in the corner";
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
        for (int i = 0; i < 2; ++i) {
            pattern->Delete();
            Undo();
            ASSERT_EQ(Manager().GetSceneInfo(), design) << "the first deletion is forgotten with the second";
        }
        pattern->Delete();
        EXPECT_NE(Seen(name + "-gone"), laid);
        ASSERT_TRUE(Manager().RevertScene(design));
        EXPECT_EQ(Seen(name + "-again"), laid);
        EXPECT_EQ(Manager().GetSceneInfo().size(), design.size());
        Manager()._hpList[0]->Delete();
    }
}

TEST_F(Patterns, ShowTheirMarksOnlyWhereNoStoneComes) {
    HpInfo info = Info(HpType::Four);
    info.dict["Center"].board = info.dict["Middle"].board = BoardOf(Stone("5219"));
    info.dict["Middle"].board.id = info.dict["Middle"].board.texUrl = "gone";
    HpBase* pattern = HpBase::GenerateHpByInfo(info);
    pattern->Put();
    const auto seen = [&](const char* name) {  // without a stone, the picture is a mark of one pixel
        const auto picture = GetNode(pattern)->Find(name)->GetMaterial()->GetTexture();
        return picture ? picture->Width() : 0;
    };
    EXPECT_EQ(seen("Center"), 0);
    Settle();
    EXPECT_GT(seen("Center"), 1);
    EXPECT_EQ(seen("Middle"), 1);
    EXPECT_EQ(seen("Strip"), 1);
}

TEST_F(Patterns, AGestureIsOneStepOrNothing) {
    Open("1002");
    Put(OperateType::Hp, Info(HpType::Four));
    HpBase* pattern = Manager().SelectedHp();
    pattern->SetSize(1800, 1000);
    Pass(1);
    const QVector3D middle = GetNode(pattern)->Position(), corner = GetNode(pattern)->ToWorld({0.8f, 0.4f, 0});
    const auto stone = engine::Raycast(engine::Camera::Main()->ScreenRay(Place(Surface("Floor")) - QVector2D(0, 60)));
    ASSERT_TRUE(stone);
    enum { Lifts, SecondFinger, System };
    const std::tuple<const char*, OperateType, QVector3D> gestures[] = {
        {"a pattern is moved", OperateType::Selected, middle},
        {"its corner is pulled", OperateType::Selected, corner},
        {"the stone is moved", OperateType::Move, stone->point},
    };
    for (const auto& [what, tool, from] : gestures) {
        if (tool != OperateType::Selected) Manager()._operateSystem.SetState(tool);
        for (const auto end : {SecondFinger, System, Lifts}) {
            const QString before = Manager().GetSceneInfo();
            Pass(3);  // edits soon after each other are one step
            Fingertip finger(Shown(from));
            finger.To(Shown(from + QVector3D(0.3f, 0, 0.2f)));
            if (end == SecondFinger) Fingertip(Shown(from) + QPointF(60, 0)).To(Shown(from) + QPointF(90, 0));
            if (end == System) Fingertip::Cancel();
            finger.Up();
            Settle();
            if (end == Lifts) {
                EXPECT_NE(Manager().GetSceneInfo(), before) << what;
                Undo();
            }
            EXPECT_EQ(Manager().GetSceneInfo(), before) << what << ", " << end;
        }
    }
}

TEST_F(Patterns, AGestureThatNobodyMeantLeavesAllOtherSteps) {
    Open("1002");
    Put(OperateType::Hp, Info(HpType::Four));
    HpBase* pattern = Manager().SelectedHp();
    pattern->SetSize(1800, 1000);
    Pass(3);
    const auto pinch = [&](const std::function<void()>& meanwhile) {
        const QVector3D from = GetNode(pattern)->Position();
        Fingertip finger(Shown(from));
        finger.To(Shown(from + QVector3D(0.3f, 0, 0.2f)));
        meanwhile();
        Fingertip(Shown(from) + QPointF(60, 0)).To(Shown(from) + QPointF(90, 0));
    };
    const auto place = [&] { return GetNode(pattern)->Position(); };
    const QVector3D start = place();
    Finger(start, start + QVector3D(0.4f, 0, 0));
    const QVector3D moved = place();
    pinch([] {});
    EXPECT_EQ(place(), moved) << "right after one that was meant";
    Undo();
    EXPECT_EQ(place(), start);
    pinch([] {});
    UndoRedoMgr::Instance().Redo();
    EXPECT_EQ(place(), moved) << "what was taken back can be done again";
    Seen("moved");  // nothing is selected: fingers turn the view
    pinch([&] { Surface("Floor")->ChangeBoard(BoardOf(Stone("5219"))); });
    EXPECT_EQ(Surface("Floor")->Board().id, "5219") << "a stone that came meanwhile";
}

// The other hand changes the pattern while a finger drags its frame; then the system takes that finger away.
TEST_F(Patterns, KeepWhatIsDoneToThemDuringADrag) {
    Open("1002");
    struct Case {
        const char* name;
        std::function<void(patterns::Pattern&)> change;
        int steps;  // number of undo steps, with that of the drag
    };
    const Case cases[] = {{"stone", [](auto& pattern) { pattern.ApplyProduct(*pattern.Centre(), Stone("5220")); }, 2},
                          {"copy", [](auto& pattern) { pattern.Clone(); }, 2},
                          {"kind", [](auto& pattern) { pattern.ExchangeHp(HpType::Four); }, 2},
                          {"band", [](auto& pattern) { pattern.InputOutter(150); }, 1}};
    for (const Case& now : cases) {
        SCOPED_TRACE(now.name);
        Put(OperateType::Hp, Info(HpType::Three));
        auto pattern = static_cast<patterns::Pattern*>(Manager().SelectedHp());
        pattern->SetSize(1800, 1000);
        pattern->ApplyProduct(*pattern->Centre(), Stone("5219"));
        pattern->SetCenterStretch(SchemeType::StretchAll);
        Settle();
        Pass(3);
        const QString before = Manager().GetSceneInfo();
        const QVector3D corner = GetNode(pattern)->ToWorld({0.8f, 0.4f, 0});
        Fingertip finger(Shown(corner));
        finger.To(Shown(corner + QVector3D(0.3f, 0, 0.2f)));
        now.change(*pattern);
        const QString changed = Manager().GetSceneInfo();
        Fingertip::Cancel();
        finger.Up();
        Settle();
        EXPECT_EQ(Manager().GetSceneInfo(), changed);
        for (int i = 0; i < now.steps; ++i) Undo();
        EXPECT_EQ(Manager().GetSceneInfo(), before);
        pattern->Delete();
    }
}

TEST_F(Patterns, ComeBackAsTheyWereWhenAFingerHeldThem) {
    Open("1002");
    Put(OperateType::Hp, Info(HpType::Four));
    HpBase* pattern = Manager().SelectedHp();
    pattern->SetSize(1800, 1000);
    Pass(3);
    const QString before = Manager().GetSceneInfo();
    const QVector3D corner = GetNode(pattern)->ToWorld({0.8f, 0.4f, 0});
    {
        Fingertip finger(Shown(corner));
        finger.To(Shown(corner + QVector3D(0.3f, 0, 0.2f)));
        EXPECT_NE(Manager().GetSceneInfo(), before);
        pattern->Delete();  // as another finger does by tapping its button
        Pass(0.1);
    }
    Undo();
    EXPECT_EQ(Manager().GetSceneInfo(), before);
}

TEST_F(Patterns, KeepTheirLastGoodState) {
    Open("1002");
    Put(OperateType::Hp, Info(HpType::Four));
    HpBase* pattern = Manager().SelectedHp();
    pattern->SetSize(1700, 1000);
    UndoRedoMgr::Instance().SetSaved();
    pattern->SetSize(1800, 1000);
    EXPECT_TRUE(UndoRedoMgr::Instance().IsUnsaved()) << "however soon after";
    Pass(1);
    const QString before = Manager().GetSceneInfo();
    pattern->SetSize(800, 1000);
    pattern->SetSize(0, 0);
    pattern->InputOutter(300);
    pattern->InputMiddle(0);
    EXPECT_EQ(Manager().GetSceneInfo(), before) << "no room for a centre";
    pattern->InputMiddle(290);
    EXPECT_EQ(pattern->Data().outSquareWidth2, 290);
    Undo();
    EXPECT_EQ(Manager().GetSceneInfo(), before);

    // Dragging the middle moves the pattern, and undo takes that back. The same holds for turning.
    const QVector3D place = GetNode(pattern)->Position();
    Finger(place, place + QVector3D(0.5f, 0, 0.6f));
    EXPECT_LT((GetNode(pattern)->Position() - place - QVector3D(0.5f, 0, 0.6f)).length(), 0.02f);
    Undo();
    EXPECT_EQ(GetNode(pattern)->Position(), place);
    SceneMgr::Select(nullptr);
    Manager()._operateSystem.SetState(OperateType::Rotate);
    const QVector3D up = GetNode(pattern)->Up();
    const auto light = [&] { return pattern->Centre()->GetNode()->GetMesh()->Colours()[0].x(); };
    const float lit = light();
    Finger(place, place);
    EXPECT_LT(QVector3D::dotProduct(GetNode(pattern)->Up(), up), 0.8f);
    EXPECT_GT(std::abs(light() - lit), 1e-4f) << "its corner lies in the light of another part of the floor";
    Undo();
    EXPECT_NEAR(light(), lit, 1e-5f);
    EXPECT_GT(QVector3D::dotProduct(GetNode(pattern)->Up(), up), 0.999f);
}

TEST_F(Patterns, LieInTheOrderInWhichTheyWereLaidAndMoved) {
    Open("1002");
    const auto put = [](HpType type, float size, float along = 0) {
        Put(OperateType::Hp, Info(type), along);
        HpBase* pattern = Manager().SelectedHp();
        pattern->SetSize(size, size);
        Pass(1);
        return static_cast<patterns::Pattern*>(pattern);
    };
    const auto order = [&](std::vector<HpBase*> patterns) {
        std::string heights;
        for (const HpBase* pattern : patterns) heights += std::to_string(std::lround(Above(pattern))) + " ";
        return heights;
    };
    const auto move = [](patterns::Pattern* pattern, QVector3D way) {
        const QVector3D place = GetNode(pattern)->Position();
        Manager()._operateSystem.Change2Selected(pattern, pattern->Centre());
        Finger(place, place + way);
        Pass(1);
    };
    patterns::Pattern *one = put(HpType::Three, 1200), *other = put(HpType::Three, 1200);
    EXPECT_EQ(order({one, other}), "5 10 ");
    move(one, {0.4f, 0, 0});
    EXPECT_EQ(order({one, other}), "10 5 ") << "what was moved last";
    for (int i = 0; i < 3; ++i) move(i % 2 ? one : other, {0.1f, 0, 0});
    EXPECT_EQ(order({one, other}), "5 10 ") << "a pile does not grow";
    Undo();
    EXPECT_EQ(order({one, other}), "10 5 ");
    one->ToppingHp();
    Undo();
    EXPECT_EQ(order({one, other}), "5 10 ") << "what lies on top already makes no step";

    // A border that is pulled out round a pattern does not cover it. After the border was moved or resized, the pattern
    // still lies on top.
    one->Delete();
    patterns::Pattern* border = nullptr;
    for (const HpType kind : {HpType::Five, HpType::Four, HpType::Three, HpType::Two}) {
        if (border) border->Delete();
        border = put(kind, 3000);
        EXPECT_EQ(order({border, other}), "5 10 ") << int(kind);
    }
    move(border, {0.1f, 0, 0.1f});
    border->SetSize(3200, 3000);
    EXPECT_EQ(order({border, other}), "5 10 ");
    border->ExchangeHp(HpType::Four);
    EXPECT_EQ(order({Manager().SelectedHp(), other}), "5 10 ");
    Undo();
    EXPECT_EQ(order({border, other}), "5 10 ");
    const QVector3D middle = GetNode(other)->Position();
    const auto hit =
        engine::Raycast(engine::Camera::Main()->ScreenRay(engine::Camera::Main()->WorldToScreen(middle).toVector2D()));
    ASSERT_TRUE(hit);
    EXPECT_EQ(engine::ComponentAbove<HpBase>(hit->node), other);

    const QImage laid = Seen("pattern-pile");
    const QString design = Manager().GetSceneInfo();
    Open("1002");
    ASSERT_TRUE(Manager().RevertScene(design));
    EXPECT_LT(Difference(Seen("pattern-pile-again"), laid), 0.001) << "all but what rounding does";

    // Slabs side by side have the same height.
    Open("1002");
    const auto first = static_cast<patterns::Pattern*>(put(HpType::Single, 600)), second = put(HpType::Single, 600);
    second->Drag(GetNode(first)->Position() + GetNode(first)->Right() * 0.6f, 600, 600);
    second->SetSize(600, 601);
    EXPECT_EQ(order({first, second}), "5 5 ");
    {
        patterns::Pattern::Edit edit(*second);
        for (const float way : {0.0f, 1.0f}) {
            second->Drag(GetNode(first)->Position() + GetNode(first)->Right() * way, 1800, 1800);
            edit.Rise();
        }
    }
    EXPECT_EQ(order({first, second}), "5 10 ") << "a finger only led it over the first one";
    second->Drag(GetNode(first)->Position(), 1800, 1800);
    second->ToppingHp();
    second->SetSize(1900, 1800);
    EXPECT_EQ(order({first, second}), "5 10 ") << "what was covered stays covered";

    // A border that gets other stones stays below a slab that lies half on it.
    first->Delete();
    const SceneProduct stones = Case("511", BoardType::WAVE_GUIDE_CS, 2400);
    Put(OperateType::SINGLE, stones);
    HpBase* scheme = Manager().SelectedHp();
    second->Drag(GetNode(scheme)->Position() + GetNode(scheme)->Right() * 1.2f, 600, 600);
    second->ToppingHp();
    EXPECT_EQ(order({scheme, second}), "5 10 ");
    auto others = *engine::ParseJson<ModelProducts>(stones._info);
    others.product = stones;
    scheme->SetProducts(others);
    EXPECT_EQ(order({scheme, second}), "5 10 ");
}

// A border cannot be placed without the files of its scheme; a design that has one waits for them.
TEST_F(Patterns, WithoutItsModelNoBorderIsPlaced) {
    Open("1002");
    const SceneProduct border = Case("502", BoardType::WAVE_GUIDE_MODEL, 2400);
    ASSERT_TRUE(Manager().RaycastChangeProduct(border, Place(Surface("Floor"))));
    Settle();
    EXPECT_TRUE(Manager()._hpList.empty());
    EXPECT_FALSE(Manager().SelectedHp());
    EXPECT_FALSE(UndoRedoMgr::Instance().Last());
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "当前资源不存在");
    TakeLog();
}

// The parts of a model may be in other units and scaled on their nodes, as other programs write them.
TEST_F(Patterns, ABorderModelMayHaveAnyUnits) {
    const QString folder = util::Util::GetWaveGuidePath("502");
    ASSERT_EQ(util::FileUtil::ExtractZipFile(STONE_WORLD "/files/border/502/502.zip", {}, folder), "");
    const QString file = util::PathIn(folder, QStringLiteral("model") + util::AppConst::ExtName);
    const auto corners = [&] {
        Open("1002");
        Put(OperateType::SINGLE, Case("502", BoardType::WAVE_GUIDE_MODEL, 2400));
        size_t count = 0;
        for (const ReviseMesh* piece : Pieces(Manager().SelectedHp()))
            count += piece->GetNode()->GetMesh()->Vertices().size();
        return count;
    };
    const size_t plain = corners();

    QByteArray glb = util::FileUtil::ReadByte(file);
    const auto length = qFromLittleEndian<quint32>(glb.constData() + 12);
    QJsonObject json = QJsonDocument::fromJson(glb.mid(20, length)).object();
    QByteArray data = glb.mid(20 + length + 8);
    QJsonArray nodes = json["nodes"].toArray();
    for (QJsonValueRef value : nodes) {
        QJsonObject node = value.toObject();
        if (!node.contains("mesh")) continue;
        node["scale"] = QJsonArray{0.01, 0.01, 0.01};
        value = node;
        const QJsonValue part = json["meshes"][node["mesh"].toInt()]["primitives"][0];
        const QJsonValue places = json["accessors"][part["attributes"]["POSITION"].toInt()];
        auto number = reinterpret_cast<float*>(data.data() +
                                               json["bufferViews"][places["bufferView"].toInt()]["byteOffset"].toInt());
        for (int i = 0; i < places["count"].toInt() * 3; ++i) number[i] *= 100;
    }
    json["nodes"] = nodes;
    QByteArray text = QJsonDocument(json).toJson(QJsonDocument::Compact);
    while (text.size() % 4) text += ' ';
    const auto chunk = [](quint32 kind, const QByteArray& bytes) {
        const quint32 head[] = {quint32(bytes.size()), kind};
        return QByteArray(reinterpret_cast<const char*>(head), 8) + bytes;
    };
    const QByteArray body = chunk(0x4E4F534A, text) + chunk(0x004E4942, data);
    const quint32 head[] = {0x46546C67, 2, quint32(body.size() + 12)};
    QFile changed(file);
    ASSERT_TRUE(changed.open(QIODevice::WriteOnly));
    changed.write(QByteArray(reinterpret_cast<const char*>(head), 12) + body);
    changed.close();
    EXPECT_EQ(corners(), plain);
}

// A finger can resize a pattern by its own rim, without the frame.
TEST_F(Patterns, AreSizedByTheirOwnRim) {
    ASSERT_EQ(util::FileUtil::ExtractZipFile(STONE_WORLD "/files/border/502/502.zip", {},
                                             util::Util::GetWaveGuidePath("502")),
              "");
    struct Drag {
        HpType type;
        QSize size;
        QPoint from, by;  // millimetres from the middle
        QSize after;
    };
    const Drag drags[] = {{HpType::Three, {2000, 2000}, {900, 0}, {-980, 300}, {1020, 2000}},
                          {HpType::Three, {2000, 2000}, {900, 0}, {-1020, 0}, {2000, 2000}},
                          {HpType::Five, {2000, 2000}, {-950, 900}, {-200, 500}, {2200, 2000}},
                          {HpType::One, {2000, 2000}, {0, -900}, {0, 1880}, {2000, 120}},
                          {HpType::One, {2000, 2000}, {0, -900}, {0, 1920}, {2000, 2000}},
                          {HpType::Single, {2000, 1000}, {950, 450}, {-1000, -500}, {1000, 500}},
                          {HpType::Two, {2000, 2000}, {900, 900}, {-1580, -1580}, {420, 420}},
                          {HpType::Two, {2000, 2000}, {900, 0}, {-1420, 0}, {2000, 2000}},
                          {HpType::Six, {2400, 2400}, {1150, 1150}, {100, -400}, {2500, 2000}},
                          {HpType::Four, {2000, 2000}, {300, 300}, {250, 100}, {2000, 2000}}};
    Open("1002");
    for (const Drag& now : drags) {
        SCOPED_TRACE(testing::Message() << "kind " << int(now.type) << ", " << now.by.x() << " " << now.by.y());
        if (now.type == HpType::Six)
            Put(OperateType::SINGLE, Case("502", BoardType::WAVE_GUIDE_MODEL, 2400));
        else
            Put(OperateType::Hp, Info(now.type));
        auto pattern = static_cast<patterns::Pattern*>(Manager().SelectedHp());
        pattern->SetSize(float(now.size.width()), float(now.size.height()));
        Pass(1);  // so that the following change is an undo step of its own
        const Node* node = GetNode(pattern);
        const auto at = [node](QPoint place) {
            return node->ToWorld({float(place.x()) / 1000, float(place.y()) / 1000, 0});
        };
        const QVector3D before = node->Position(), from = at(now.from), to = at(now.from + now.by);
        const QPoint opposite(now.from.x() > 0 ? -now.size.width() / 2 : now.size.width() / 2, 0);
        const QVector3D stays = at(opposite);
        engine::PointerEvent finger;
        finger.camera = finger.pressCamera = engine::Camera::Main();
        finger.pressPosition = finger.camera->WorldToScreen(from).toVector2D();
        auto drag = patterns::SizeDrag::DragBegin(*pattern, finger);
        ASSERT_TRUE(drag);
        finger.position = finger.camera->WorldToScreen(to).toVector2D();
        drag->OnDragChangeSize(finger);
        drag.reset();
        EXPECT_NEAR(pattern->Data().width, now.after.width(), 3);
        EXPECT_NEAR(pattern->Data().height, now.after.height(), 3);
        if (now.type == HpType::Four)
            EXPECT_LT((node->Position() - before - (to - from)).length(), 0.003f);
        else if (now.after.width() != now.size.width())
            EXPECT_NEAR(node->ToLocal(stays).x() * 1000,
                        opposite.x() > 0 ? now.after.width() / 2 : -now.after.width() / 2, 3);
        if (node->Position() != before) Undo();
        EXPECT_EQ(node->Position(), before);
        EXPECT_EQ(pattern->Data().width, now.size.width());
        pattern->Delete();
    }
}

TEST_F(Patterns, OfADesignOpenAlsoBesideDamagedOnes) {
    Open("1002");
    Put(OperateType::Hp, Info(HpType::Five));
    const auto hit = GetNode(Manager().SelectedHp())->Position();
    records::SceneInfoCnvrtObj design;
    for (const auto& [type, width] :
         {std::pair(HpType::Six, 2000), {HpType::Four, 300}, {HpType::Three, 0}, {HpType::One, 900}}) {
        HpInfo info = Info(type);
        info.hpData->width = float(width);
        info.hpData->processId = "gone";
        info.dict["1"].board.id = "5219";
        info.position = hit;
        info.angle = {-90, 0, 0};
        design.hpList.push_back(info);
    }
    Manager().SelectedHp()->Delete();
    ASSERT_TRUE(Manager().RevertScene(engine::WriteJson(design)));
    Settle();
    ASSERT_EQ(Manager()._hpList.size(), 4u);
    EXPECT_EQ(Manager()._hpList[1]->Data().width, 2000) << "as a new one";
    EXPECT_EQ(Manager()._hpList[3]->Data().width, 900);
    const auto saved = engine::ParseJson<records::SceneInfoCnvrtObj>(Manager().GetSceneInfo());
    EXPECT_EQ(saved->hpList[0].dict["1"].board.id, "5219") << "the model may come back";
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "部分产品已被删除或下架，仍在材质库中的重新下载后即可恢复");
    Answer();

    // The user's actions with patterns are counted.
    QObject carrier;
    new util::TrackingSession(&carrier);
    Pass(0.1);
    Manager()._hpList[3]->Clone();
    Manager()._hpList[3]->Delete();
    const QString reports = QString::fromUtf8(util::FileUtil::ReadByte(engine::Analytics::File()));
    for (const char* report : {"应用水刀拼花后使用复制", "应用水刀后删除"})
        EXPECT_TRUE(reports.contains(report)) << report;
    TakeLog();
}

// The row of one of the user's own products tells its kind.
TEST(Products, HangAsOneSlabWhenTheyAreForOnePlace) {
    struct Case {
        const char *name, *category;
        BoardType made;
        bool isSlab;
        BoardType kind;
    };
    const Case cases[] = {
        {"客厅", "对花产品", BoardType::MultiPiece, true, BoardType::MultiPiece},
        {"客厅", "大理石", BoardType::MultiPiece, false, BoardType::MultiPiece},
        {"SAPPHIRE", "", BoardType::MultiPiece, false, BoardType::MultiPiece},
        {"PH8801", "切割产品", BoardType::Cut, false, BoardType::Cut},
        {"远山", "山水画", BoardType::DEFAULT, true, BoardType::SSH},
        {"客厅", "3", BoardType::DEFAULT, false, BoardType::DEFAULT},  // the catalogue's number of paintings
        // Rows from before the kind was stored
        {"大厅PH-1", "大理石", BoardType::DEFAULT, true, BoardType::DEFAULT},
        {"BDX12", "", BoardType::DEFAULT, true, BoardType::DEFAULT},
        {"GRAPHITE", "大理石", BoardType::DEFAULT, false, BoardType::DEFAULT},
    };
    for (const Case& c : cases) {
        data::TCustomizeProduct row;
        row.name = QString::fromUtf8(c.name);
        row.category = QString::fromUtf8(c.category);
        row.type = int(c.made);
        const SceneProduct product = ProductOf(row);
        EXPECT_EQ(product._isSlab, c.isSlab) << c.name << " " << c.category;
        EXPECT_EQ(product._boardType, c.kind) << c.name << " " << c.category;
    }
}

TEST_F(Patterns, AreWhatMatchedSlabsAndPaintingsBecome) {
    Open("1002");
    ReviseMesh* floor = Surface("Floor");
    const QVector2D at = Place(floor);
    SceneProduct slab = Stone("5219");
    slab._isSlab = true;
    ASSERT_TRUE(Manager().RaycastChangeProduct(slab, at));
    Settle();
    const HpBase* pattern = Manager().SelectedHp();
    ASSERT_TRUE(pattern);
    EXPECT_EQ(pattern->Data().width, slab._width);
    EXPECT_EQ(pattern->Centre()->Board().id, "5219");
    EXPECT_NE(floor->Board().id, "5219");
    // Another stone gives the pattern its size.
    SceneProduct small = Stone("5221");
    std::tie(small._width, small._height) = std::pair(900, 600);
    Manager().SelectedHp()->ApplyProduct(*pattern->Centre(), small);
    Settle();
    EXPECT_EQ(QSizeF(pattern->Data().width, pattern->Data().height), QSizeF(900, 600));
    Undo();
    EXPECT_EQ(pattern->Data().width, slab._width);
    EXPECT_EQ(pattern->Centre()->Board().id, "5219");
    Manager()._operateSystem.SetState(OperateType::Move);
    Finger(GetNode(pattern)->Position(), GetNode(pattern)->Position() + QVector3D(0.3f, 0, 0));
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "该产品不能移动纹理");
    Answer();
    Manager()._operateSystem.SetState(OperateType::None);
    // A slab lies on a pattern as on the floor; so does a painting.
    Sql().Execute(
        "update TProduct set category_id = (select id from TProductCategory where name like '%山水画%') where id = "
        "'5220'");
    for (const SceneProduct& product : {slab, Stone("5220")}) {
        ASSERT_TRUE(Manager().RaycastChangeProduct(product, at));
        Settle();
        ASSERT_EQ(Manager()._hpList.size(), 2u);
        EXPECT_EQ(pattern->Centre()->Board().id, "5219");
        EXPECT_NEAR(Above(Manager()._hpList[1]), Above(pattern) + 5, 0.1);
        Undo();
    }
    Undo();
    EXPECT_TRUE(Manager()._hpList.empty());

    // Makes a slab of the floor's own stone, where the floor was tapped.
    const auto hit = engine::Raycast(engine::Camera::Main()->ScreenRay(at));
    floor->_emerge = {hit->point, hit->normal};
    HpBase::Change2Single(*floor);
    Settle();
    ASSERT_TRUE(Manager().SelectedHp());
    const QImage seen = Picture(Manager().SelectedHp()->Centre())->Image();
    EXPECT_GT(seen.width(), 100);

    // The design finds the slab's picture even if the application's folder has moved.
    const QString design = Manager().GetSceneInfo(), here = util::Util::DataPath();
    ASSERT_TRUE(design.contains(here));
    Open("1002");
    ASSERT_TRUE(Manager().RevertScene(QString(design).replace(here, "/another/device/")));
    Settle();
    ASSERT_EQ(Manager()._hpList.size(), 1u);
    EXPECT_EQ(Picture(Manager()._hpList[0]->Centre())->Image(), seen);
}

// The wall is 4.05 m wide and 2.95 m high; beside it are slats. Stone keeps its true size there, whatever is laid next.
TEST_F(Patterns, ASlabIsCutToItsWall) {
    Open("1001");
    ReviseMesh* wall = Surface("CoreHT");
    struct Case {
        int width, height;  // size of the slab in millimetres
        QSizeF size;        // its size on the wall
    };
    for (const Case& slab : {Case{6400, 3200, {4050, 2950}}, {6400, 1600, {4050, 1600}}, {1200, 1600, {1200, 1600}}}) {
        SCOPED_TRACE(slab.width + slab.height);
        SceneProduct match = Stone("5220");
        match._boardType = BoardType::MultiPiece;
        match._width = slab.width;
        match._height = slab.height;
        Manager()._operateSystem.SetState(OperateType::SINGLE, match);
        const QPointF at = engine::Screen::ToItem(Place(wall), TestStage().contentItem());
        Drag(TestStage().contentItem(), at, {}, 1);
        Pass(0.4);
        Settle();
        HpBase* pattern = Manager().SelectedHp();
        ASSERT_TRUE(pattern);
        EXPECT_EQ(QSizeF(pattern->Data().width, pattern->Data().height), slab.size);
        const engine::Bounds bounds = wall->GetNode()->GetMesh()->GetBounds();
        const auto corner = [&](float side) {
            return GetNode(pattern)->ToWorld(QVector3D(side * pattern->Data().width, side * pattern->Data().height, 0) /
                                             2000);
        };
        for (const float side : {-1.f, 1.f}) {
            EXPECT_GT(corner(side).x(), bounds.min.x() - 0.002f);
            EXPECT_LT(corner(side).x(), bounds.max.x() + 0.002f);
            EXPECT_GT(corner(side).y(), -0.002f);
            EXPECT_LT(corner(side).y(), bounds.max.y() + 0.002f);
        }
        const auto seen = [&] {
            QPolygonF uv;
            for (const QVector2D p : Uv(pattern->Centre())) uv << p.toPointF();
            return uv.boundingRect();
        };
        EXPECT_NEAR(seen().width(), slab.size.width() / slab.width, 1e-3);
        EXPECT_NEAR(seen().height(), slab.size.height() / slab.height, 1e-3);
        // The seam stays in the middle.
        const QPointF middle = seen().center();
        EXPECT_NEAR(std::abs(std::remainder(middle.x(), 1)), 0.5, 1e-3);
        EXPECT_NEAR(std::abs(std::remainder(middle.y(), 1)), 0.5, 1e-3);
        const Look hangs(pattern->Centre());

        SceneProduct scheme = Stone("5221");
        scheme._width = scheme._height = 800;
        pattern->ApplyProduct(*pattern->Centre(), scheme);
        Settle();
        const bool isWhole = slab.size == QSizeF(slab.width, slab.height);  // then it gets the size of the new one
        EXPECT_NEAR(seen().width(), isWhole ? 1 : slab.size.width() / 800, 1e-3);
        EXPECT_NEAR(seen().height(), isWhole ? 1 : slab.size.height() / 800, 1e-3);
        Undo();
        EXPECT_EQ(Look(pattern->Centre()), hangs);
        Undo();
        EXPECT_TRUE(Manager()._hpList.empty()) << "each was one step";
    }
}

// Customers compare slabs one after the other on the same place of a wall.
TEST_F(Patterns, WhatComesToASlabOnAWallTakesItsPlace) {
    Open("1001");
    const engine::Bounds wall = Surface("CoreHT")->GetNode()->GetMesh()->GetBounds();
    const QPointF middle = engine::Screen::ToItem(Place(Surface("CoreHT")), TestStage().contentItem());
    const auto product = [](int width, int height, BoardType kind = BoardType::DEFAULT) {
        SceneProduct made = Stone("5221");
        std::tie(made._width, made._height, made._boardType) = std::tuple(width, height, kind);
        made._isSlab = kind != BoardType::DEFAULT;
        return made;
    };
    const auto drop = [&](int width, int height, BoardType kind = BoardType::DEFAULT) {
        return [=](patterns::Pattern& slab) {
            const QVector2D at = engine::Camera::Main()->WorldToScreen(GetNode(&slab)->Position()).toVector2D();
            EXPECT_TRUE(Manager().RaycastChangeProduct(product(width, height, kind), at));
        };
    };
    const auto tap = [&](patterns::Pattern& slab) {
        Manager()._operateSystem.SetState(OperateType::SINGLE, product(2400, 1200, BoardType::MultiPiece));
        TapAt(Shown(GetNode(&slab)->Position()));
        Pass(0.4);
    };
    struct Case {
        const char* name;
        QSizeF given;  // set by hand before; if empty, the slab is 900 x 1800
        std::function<void(patterns::Pattern&)> come;
        QSizeF size;
    };
    const Case cases[] = {
        {"a larger stone", {}, drop(3200, 1600), {3200, 1600}},
        {"one that is larger than the wall", {}, drop(6400, 3200), {4050, 2950}},
        {"a stone, where a slab was fitted in", {1000, 1500}, drop(3200, 1600), {1000, 1500}},
        {"tiles, there", {1000, 1500}, drop(600, 600), {1000, 1500}},
        {"a painting", {}, drop(2400, 1200, BoardType::SSH), {2400, 1200}},
        {"a painting, where one was fitted in", {1000, 1500}, drop(2400, 1200, BoardType::SSH), {2400, 1200}},
        {"a match that is laid by a tap", {}, tap, {2400, 1200}},
        {"a typed height", {}, [](auto& slab) { slab.SetSize(900, 4000); }, {900, 2950}},
        {"a typed width, where it stands out already",
         {900, 4000},
         [](auto& slab) { slab.SetSize(800, 4000); },
         {800, 4000}},
        {"a size in proportion", {}, [](auto& slab) { slab.SetSize(2950, 5900); }, {1475, 2950}},
        {"its whole stone", {900, 1000}, [](auto& slab) { slab.AdaptHp(true); }, {900, 1800}},
    };
    for (const Case& now : cases) {
        SCOPED_TRACE(now.name);
        Manager()._operateSystem.SetState(OperateType::SINGLE, product(900, 1800));
        TapAt(middle);
        Pass(0.4);
        Settle();
        auto slab = dynamic_cast<patterns::Pattern*>(Manager().SelectedHp());
        ASSERT_TRUE(slab);
        const QSizeF given = now.given.isEmpty() ? QSizeF(900, 1800) : now.given;
        const QVector3D end(wall.max.x() - 0.7f, GetNode(slab)->Position().y(), GetNode(slab)->Position().z());
        slab->Drag(end, float(given.width()), float(given.height()));
        const QString before = Manager().GetSceneInfo();
        Pass(1);
        now.come(*slab);
        Settle();
        ASSERT_EQ(Manager()._hpList.size(), 1u);
        slab = static_cast<patterns::Pattern*>(Manager()._hpList[0].data());
        EXPECT_EQ(QSizeF(slab->Data().width, slab->Data().height), now.size);
        const QVector3D half = QVector3D(slab->Data().width, slab->Data().height, 0) / 2000;
        const QVector3D place = GetNode(slab)->Position();
        EXPECT_GT((place - half).x(), wall.min.x() - 0.002f);
        EXPECT_LT((place + half).x(), wall.max.x() + 0.002f);
        if (now.size.height() < 4000) EXPECT_LT((place + half).y(), wall.max.y() + 0.002f);
        Undo();
        EXPECT_EQ(Manager().GetSceneInfo(), before) << "it was one step";
        slab->Delete();
    }
}

TEST_F(Patterns, TakeTheLightOfTheWallBehindWhenTheirsIsTakenAway) {
    Open("1002");
    ReviseMesh* wall = Surface("CoreVF");
    SceneProduct slab = Stone("5219");
    slab._isSlab = true;
    ASSERT_TRUE(Manager().RaycastChangeProduct(slab, Place(wall)));
    const auto light = [] { return Manager()._hpList.at(0)->Centre()->GetNode()->GetMesh()->Colours()[0]; };
    const QVector4D before = light();
    wall->Hide();
    EXPECT_GT((light() - before).length(), 0.01f);
    Undo();
    EXPECT_EQ(light(), before);
}

// The tiles behind this basin are only 160 mm high. A slab there is as high as the lowest one that a finger can make,
// else no finger could take hold of it. It stands out equally on both sides.
TEST_F(Patterns, NoSlabIsCutToASliver) {
    Open("1003");
    std::vector<float> heights;
    for (const float tapped : {0.85f, 0.89f}) {
        HpInfo slab = Info(HpType::Single);
        slab.hpData->width = 6400;
        slab.hpData->height = 3200;
        StandOn({.point = {2.28f, tapped, 1.25f}, .normal = {-1, 0, 0}}, slab);
        EXPECT_EQ(QSizeF(slab.hpData->width, slab.hpData->height), QSizeF(1940, 300));
        heights.push_back(slab.position.y());
    }
    EXPECT_NEAR(heights[0], heights[1], 0.001f);
}

// The wall under a roof may slope, for example.
TEST_F(Patterns, ASlabLiesOnASlopingWall) {
    Open("1001");
    Node* wall = Surface("CoreHT")->GetNode();
    const QVector3D middle = wall->GetMesh()->GetBounds().Centre();
    const auto isWall = [wall](const Node* node) { return node == wall; };
    for (const float slope : {0.f, 30.f, -60.f}) {
        wall->SetRotation(QQuaternion::fromAxisAndAngle(1, 0, 0, slope));
        const QVector3D at = wall->ToWorld(middle), eye = engine::Camera::Main()->GetNode()->Position();
        const auto hit = engine::Raycast({eye, (at - eye).normalized()}, {.accept = isWall});
        ASSERT_TRUE(hit) << slope;
        for (const QSizeF size : {QSizeF(1200, 1600), QSizeF(6400, 3200)}) {
            HpInfo slab = Info(HpType::Single);
            slab.hpData->width = float(size.width());
            slab.hpData->height = float(size.height());
            scene::StandOn({hit->point, hit->normal}, slab);
            const QSizeF laid(slab.hpData->width, slab.hpData->height);
            EXPECT_EQ(laid, size.boundedTo({4050, 2950})) << slope;
        }
    }
}

TEST_F(Patterns, RoomsWithFurnitureTakeBordersOnly) {
    Sql().Execute("update TScene set function_id = ',31,' where id = '1002'");
    Open("1002");
    const QVector2D at = Place(Surface("Floor"));
    EXPECT_FALSE(Manager().RaycastChangeProduct(Case("501", BoardType::MOSAIC, 1200), at));
    EXPECT_TRUE(Manager()._hpList.empty());
    Answer();
    EXPECT_TRUE(Manager().RaycastChangeProduct(Case("511", BoardType::WAVE_GUIDE_CS, 2400), at));
    ASSERT_EQ(Manager()._hpList.size(), 1u);

    // The strips of the border are as wide as the scheme says, and so is the ornament on them.
    auto border = static_cast<patterns::Pattern*>(Manager()._hpList[0].data());
    EXPECT_EQ(border->Data().cornerWidth, 270);
    Settle();
    for (const ReviseMesh* piece : Pieces(border)) {
        if (piece == border->Centre()) continue;
        std::vector<float> across;
        for (const QVector2D uv : Uv(piece)) across.push_back(uv.y());
        const auto [least, most] = std::minmax_element(across.begin(), across.end());
        EXPECT_NEAR(*most - *least, 1, 1e-3);
    }

    // A user who drops a stone on the border is told how to change it.
    EXPECT_TRUE(Manager().RaycastChangeProduct(Stone("5220"), at));
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "修改产品，请选中后点击“编辑”按钮");
    Answer();

    // Only the user turns the grain of the centre.
    records::ApplyBoard upright = BoardOf(Stone("5219"));
    std::tie(upright.width, upright.height) = std::pair(600, 900);
    border->Centre()->ChangeBoard(upright);
    for (const bool adapt : {true, false}) {
        border->AdaptHp(adapt);
        EXPECT_EQ(border->Centre()->CurrMeshInfo().rotateDegree, 0);
    }
}

}  // namespace
