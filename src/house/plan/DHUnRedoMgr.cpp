#include "house/plan/DHUnRedoMgr.h"

#include "scene/core/SceneMgr.h"

namespace house {

DWCmd PllCmd(const std::vector<DWCmd>& commands) {
    if (commands.empty()) return {};
    DWCmd all{commands.front().mOldData, commands.back().mNewData, {}};
    for (const DWCmd& command : commands) all.lost.insert(all.lost.end(), command.lost.begin(), command.lost.end());
    return all;
}

void DHUnRedoMgr::Init(ui::UIFadeButton* undo, ui::UIFadeButton* redo) {
    BtnUndo = undo;
    BtnRedo = redo;
    CheckButtonStatus();
}

void DHUnRedoMgr::CheckButtonStatus() {
    if (BtnUndo) BtnUndo->SetInteractable(!mUndoCmdList.empty());
    if (BtnRedo) BtnRedo->SetInteractable(!mRedoCmdList.empty());
}

std::vector<records::GoodsDM> DHUnRedoMgr::PutCommand(DWCmd command) {
    std::vector<records::GoodsDM> items;
    for (auto undone = mRedoCmdList.rbegin(); undone != mRedoCmdList.rend() && !undone->sheet; ++undone)
        items.insert(items.end(), undone->lost.begin(), undone->lost.end());
    if (command.name) command.sheet = ++_sheets;
    mUndoCmdList.push_back(std::move(command));
    mRedoCmdList.clear();
    CheckButtonStatus();
    return items;
}

int DHUnRedoMgr::Sheet() const {
    const auto last = std::find_if(mUndoCmdList.rbegin(), mUndoCmdList.rend(), [](const DWCmd& c) { return c.sheet; });
    return last == mUndoCmdList.rend() ? 0 : last->sheet;
}

void DHUnRedoMgr::Step(Stack& from, Stack& to, std::optional<records::HouseDM> DWCmd::*plan, int levels) {
    for (; levels > 0 && !from.empty(); --levels) {
        DWCmd command = std::move(from.back());
        from.pop_back();
        command.lost = _load(command.*plan, command.lost);
        if (command.name) std::swap(*command.name, scene::SceneMgr::Instance().designName);
        to.push_back(std::move(command));
    }
    CheckButtonStatus();
}

void DHUnRedoMgr::Undo(int levels) {
    Step(mUndoCmdList, mRedoCmdList, &DWCmd::mOldData, levels);
}

void DHUnRedoMgr::Redo(int levels) {
    Step(mRedoCmdList, mUndoCmdList, &DWCmd::mNewData, levels);
}

void DHUnRedoMgr::Clear() {
    mUndoCmdList.clear();
    mRedoCmdList.clear();
    CheckButtonStatus();
}

}  // namespace house
