/*
 * Keeps commands on an undo and a redo stack, with the newest at the back. Each step moves one
 * command across and passes its old or new data to _load.
 */
#include "diy/plan/DHUnRedoMgr.h"

namespace house {

void DHUnRedoMgr::Init(ui::UIFadeButton* undo, ui::UIFadeButton* redo) {
    BtnUndo = undo;
    BtnRedo = redo;
    CheckButtonStatus();
}

void DHUnRedoMgr::CheckButtonStatus() {
    // The buttons may still be null before Init().
    if (BtnUndo) BtnUndo->SetInteractable(!mUndoCmdList.empty());
    if (BtnRedo) BtnRedo->SetInteractable(!mRedoCmdList.empty());
}

void DHUnRedoMgr::PutCommand(DWCmd command) {
    mUndoCmdList.push_back(std::move(command));
    // A new change makes the undone commands obsolete.
    mRedoCmdList.clear();
    CheckButtonStatus();
}

void DHUnRedoMgr::Undo() {
    if (mUndoCmdList.empty()) return;
    DWCmd command = std::move(mUndoCmdList.back());
    mUndoCmdList.pop_back();
    // What _load returns travels with the command and is handed back on the opposite step.
    command.lost = _load(command.mOldData, command.lost);
    mRedoCmdList.push_back(std::move(command));
    CheckButtonStatus();
}

void DHUnRedoMgr::Redo() {
    if (mRedoCmdList.empty()) return;
    DWCmd command = std::move(mRedoCmdList.back());
    mRedoCmdList.pop_back();
    command.lost = _load(command.mNewData, command.lost);
    mUndoCmdList.push_back(std::move(command));
    CheckButtonStatus();
}

void DHUnRedoMgr::Clear() {
    mUndoCmdList.clear();
    mRedoCmdList.clear();
    CheckButtonStatus();
}

}  // namespace house
