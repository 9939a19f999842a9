#pragma once
#include "models/ProcessModel.h"
#include "patterns/Register.h"
#include "scene/Register.h"
#include "scene_materials/Library.h"
#include "tools/Register.h"

// The processing tools, beside a room or on their bench; the user has seen their hints.
class ToolTest : public StoneLibrary {
 protected:
    ToolTest() {
        scene::BindCamera(context);
        scene::BindShortcuts(context);
        tools::Bind(context);
        tools::BindCutting(context);
        tools::BindMatching(context);
        tools::BindLibrary(context);
        tools::BindSchemes(context);
        tools::BindBorders(context);
        patterns::Bind(context);
        scene::BindGuide(context);
        scene::BindWorkspace(context);
        SignIn();
        KnowsRooms();
        util::BeginnerGuide guide = util::UserDataModel::Guide();
        guide.paveGuide = guide.multiPieceVideo = guide.multiPieceHint = 3;
        util::UserDataModel::Guide = guide;
    }
    static void Bench(const ui::BaseUI& tool) {
        ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
        ui::ViewManager::Instance().Open(tool);
        Pass(0.1);
    }
    static void TapRoom(const scene::ReviseMesh* surface) {
        const QPointF at = engine::Screen::ToItem(Place(surface), TestStage().contentItem());
        testing_ui::Drag(TestStage().contentItem(), at, {}, 1);
        Until([] { return Manager().IsQuiet(); });
        Pass(0.4);
    }
};
