/*
 * Drives the house plan editor with simulated touches, so a test can work in plan metres and read
 * the resulting rooms back as text. The fixture loads a scene whose builder creates the editor,
 * puts it on the stage and opens a plan. The helpers reach that editor through its singleton, so
 * the scene must be loaded before they are called.
 */
#pragma once
#include <QtTest/QTest>

#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Widgets.h"
#include "house/Register.h"
#include "house/plan/DrawHouseMgr.h"
#include "testing/Testing.h"
#include "ui/Register.h"
#include "ui/TipsBox.h"

using namespace testing_ui;
using namespace house;

// The user's actions on the plan. Places are in metres; the touches are real ones.
struct OnPlan {
    static DrawHouseMgr& Editor() { return *DrawHouseMgr::Instance(); }
    static HouseMgr& House() { return Editor().House(); }

    static QVector2D Screen(QVector2D plan) { return Editor().Camera().ToScreen(plan); }
    static QPoint At(QVector2D plan) {
        // Rounding to whole pixels can move a touch by up to half a pixel on each axis.
        return engine::Screen::ToItem(Screen(plan), TestStage().contentItem()).toPoint();
    }
    // Whether an item would receive a touch there.
    static bool Touched(QVector2D plan) {
        const auto hit = engine::Raycast(Editor().Camera().GetCamera()->ScreenRay(Screen(plan)));
        return hit && hit->node->Name() == u"Touch";
    }
    static void TapAt(QVector2D plan) {
        testing_ui::TapAt(At(plan));
        Pass(0.1);
    }
    static void DragAt(QVector2D from, QVector2D to) {
        // Drag takes an offset, not an end point, hence the subtraction.
        Drag(TestStage().contentItem(), At(from), At(to) - At(from));
        Pass(0.1);
    }
    static QQuickItem* Pad() { return engine::FindItem(TestStage().Overlay(), u"TipBox_SizeConfirm"); }
    static void Keys(const QString& keys) {
        for (const QString& key : keys.split(u' '))
            Tap(engine::Child(Pad(), QStringLiteral("Content/Panel/%1").arg(key)));
    }
    static void Wall(QVector2D from, QVector2D to, const QString& typed = {}) {
        Editor().HideCursor();
        TapAt(from);
        DragAt(from, to);
        // A failed assertion leaves only this helper; the calling test carries on.
        ASSERT_TRUE(Pad());
        if (!typed.isEmpty()) Keys(typed);
        Keys(QStringLiteral("Button_Confirm"));
    }
    // A closed room of area 12 followed by an unclosed one with 3 corners reads "12 open 3", in
    // the order of the room list.
    static QString Rooms() {
        QStringList text;
        for (const Room& r : House().RoomList())
            text << (r.Closed ? QString::number(r.RoomArea()) : QStringLiteral("open %1").arg(r.CornerList.size()));
        return text.join(u' ');
    }
};

// An empty plan on the screen.
class PlanTest : public testing::Test, protected OnPlan {
 protected:
    PlanTest() {
        ui::Register();
        BindPlan(context);
        Resize({2048, 1536});
        auto& world = engine::World::Instance();
        // The builder is registered under the name that Load asks for next.
        world.AddBuilder(QStringLiteral("DIY"),
                         [](engine::Scene* scene) { new DrawHouseMgr(new engine::Node(QStringLiteral("2D"), scene)); });
        const auto load = world.Load(QStringLiteral("DIY"));
        EXPECT_TRUE(Until([&] { return load->done.Done(); }));
        screen = new engine::SceneScreen(TestStage().SceneLayer());
        Editor().Open({});
    }
    ~PlanTest() override {
        // The screen goes first, while the scene it was showing is still loaded.
        delete screen;
        engine::World::Instance().Unload(QStringLiteral("DIY"));
    }

    static ui::TipsBox* Box() { return engine::FirstOfType<ui::TipsBox>(TestStage().Overlay()); }
    engine::Context context;
    engine::SceneScreen* screen = nullptr;
};
