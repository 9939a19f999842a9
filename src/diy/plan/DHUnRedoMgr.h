#pragma once
#include <QPointer>

#include "records/DesignDM.h"
#include "ui/UIFadeButton.h"

namespace house {

// A change of the walls: the plan before it and after it.
struct DWCmd {
    std::optional<records::HouseDM> mOldData, mNewData;
    std::vector<records::GoodsDM> lost;  // items whose walls went with it; they come back with them
};

// What can be taken back on the plan: its walls. Stones have a history of their own.
class DHUnRedoMgr {
 public:
    // Shows the plan, puts these items back, and returns those that lost their wall.
    using Load = std::function<std::vector<records::GoodsDM>(const std::optional<records::HouseDM>& plan,
                                                             const std::vector<records::GoodsDM>& items)>;
    explicit DHUnRedoMgr(Load load) : _load(std::move(load)) {}

    void Init(ui::UIFadeButton* undo, ui::UIFadeButton* redo);  // they show what is possible
    void PutCommand(DWCmd command);
    void Undo();
    void Redo();
    void Clear();

 private:
    void CheckButtonStatus();
    Load _load;
    std::vector<DWCmd> mUndoCmdList, mRedoCmdList;  // the last one is on top
    QPointer<ui::UIFadeButton> BtnUndo, BtnRedo;
};

}  // namespace house
