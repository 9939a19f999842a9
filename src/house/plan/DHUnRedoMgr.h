#pragma once
#include <QPointer>

#include "records/DesignDM.h"
#include "ui/UIFadeButton.h"

namespace house {

// A change of the walls: the plan before it and after it.
struct DWCmd {
    std::optional<records::HouseDM> mOldData, mNewData;
    std::vector<records::GoodsDM> lost;  // items whose walls went with it; they come back with them
    std::optional<QString> name = {};    // of the design, if that went or came with the plan
    int sheet = 0;                       // that it began, by a number of its own, if it cleared all
};

// Several changes, one after the other, that are taken back as one.
DWCmd PllCmd(const std::vector<DWCmd>& commands);

// What can be taken back on the plan: its walls. Stones have a history of their own.
class DHUnRedoMgr {
 public:
    // Shows the plan, puts these items back, and returns those that lost their wall.
    using Load = std::function<std::vector<records::GoodsDM>(const std::optional<records::HouseDM>& plan,
                                                             const std::vector<records::GoodsDM>& items)>;
    explicit DHUnRedoMgr(Load load) : _load(std::move(load)) {}

    void Init(ui::UIFadeButton* undo, ui::UIFadeButton* redo);  // they show what is possible
    // Returns the items of walls that were taken back: those cannot be done again now.
    std::vector<records::GoodsDM> PutCommand(DWCmd command);
    void Undo(int levels = 1);
    void Redo(int levels = 1);
    void Clear();
    int Sheet() const;  // on which one draws now: another after all was cleared, the old one when that is taken back

 private:
    using Stack = std::vector<DWCmd>;  // the last one is on top
    void Step(Stack& from, Stack& to, std::optional<records::HouseDM> DWCmd::*plan, int levels);
    void CheckButtonStatus();
    Load _load;
    Stack mUndoCmdList, mRedoCmdList;
    int _sheets = 0;
    QPointer<ui::UIFadeButton> BtnUndo, BtnRedo;
};

}  // namespace house
