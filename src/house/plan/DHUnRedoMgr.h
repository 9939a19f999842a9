#pragma once
#include <QPointer>

#include "records/DesignDM.h"
#include "ui/UIFadeButton.h"

namespace house {

// A change of the walls: the plan before it and after it.
struct DWCmd {
    std::optional<records::HouseDM> mOldData, mNewData;
    std::vector<records::GoodsDM> lost;  // items that went with their walls; they come back with them
    std::optional<QString> name = {};    // name of the design, if the change removed or restored it
    int sheet = 0;                       // if the change cleared the plan: the number of the new sheet
};

// Joins successive changes into one, which is taken back in one step.
DWCmd PllCmd(const std::vector<DWCmd>& commands);

// Undo and redo for the walls of the plan. Stones have a history of their own.
class DHUnRedoMgr {
 public:
    // A function that shows the plan, puts these items back, and returns those that lost their wall.
    using Load = std::function<std::vector<records::GoodsDM>(const std::optional<records::HouseDM>& plan,
                                                             const std::vector<records::GoodsDM>& items)>;
    explicit DHUnRedoMgr(Load load) : _load(std::move(load)) {}

    void Init(ui::UIFadeButton* undo, ui::UIFadeButton* redo);  // the buttons show what is possible
    // Returns the items that were lost when earlier changes were taken back, as those can no longer be redone.
    std::vector<records::GoodsDM> PutCommand(DWCmd command);
    void Undo(int levels = 1);
    void Redo(int levels = 1);
    void Clear();
    int Sheet() const;  // number of the sheet: a new one after all was cleared, the old one when that is taken back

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
