/*
 * Ties the tool buttons to the two hand tools and to three pages, in both directions. A tap starts
 * the tool or opens the page and reports it through `taken`; the events ToolChanged and
 * ProcessOver bring the buttons back in line when something else ends or switches it.
 */
#include "scene/shortcuts/ToolButtons.h"

#include "engine/ui/Child.h"
#include "engine/ui/Toggle.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using engine::Child, engine::Events, engine::UIToggle;
using records::ProductProcessType;
using ui::TipsType, ui::ViewManager;

namespace scene {

void WireTools(QQuickItem* bar, std::function<void(ProductProcessType)> taken) {
    const auto wire = [=](QStringView name, OperateType type, TipsType hint) {
        auto button = Child<UIToggle>(bar, name);
        OperateSystem* tools = &SceneMgr::Instance()._operateSystem;
        button->SetOnCheck([=](bool on) {
            if (!on) {
                // Switching from Move to Rotate may turn this button off when Rotate is already in
                // hand; the test keeps it from putting down the other tool.
                if (tools->IsInHand(type)) tools->PutDown();
                return;
            }
            taken(ProductProcessType::Null);
            tools->SetState(type);
            const SceneMgr& room = SceneMgr::Instance();
            ui::Tips::Create(hint, {}, !util::AppConst::InScene || room.Scene().type_id == data::TScene::Panorama);
        });
        // Reads the state from the tool system instead of assuming it, so each button is right
        // whichever tool was chosen.
        Events::Add(ToolChanged, button, [=] { button->SetCheck(tools->IsInHand(type), true); });
    };
    wire(u"Tog_Move", OperateType::Move, TipsType::MESSAGE_MOVE);
    wire(u"Tog_Rotate", OperateType::Rotate, TipsType::MESSAGE_ROTATE);

    const auto wirePage = [=](QStringView name, ProductProcessType type, const ui::BaseUI& page) {
        auto button = Child<UIToggle>(bar, name);
        button->SetActive(!SceneMgr::Instance().IsFurniture());
        button->SetOnCheck([=](bool on) {
            if (!on) return;
            // Closes the list of schemes before any of the three pages opens, so that it does not
            // stay open beside the cutting page.
            ViewManager::Instance().CloseHighPriority(ui::PaveListViewUI());
            ViewManager::Instance().Open(page);
            taken(type);
        });
        Events::Add(ProcessOver, button, [=](ProductProcessType over) {
            // The event goes to all three buttons, so each one answers only to its own page.
            if (over == type) button->SetIsOn(false);
        });
    };
    wirePage(u"Tog_Pave", ProductProcessType::Pave, ui::PaveListViewUI());
    wirePage(u"Tog_Piece", ProductProcessType::Piece, ui::MultiPieceViewUI());
    wirePage(u"Tog_Cut", ProductProcessType::Cut, ui::CuttingViewUI());
}

}  // namespace scene
