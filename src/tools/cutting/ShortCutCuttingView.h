#pragma once
#include "tools/ShortCutToolView.h"
#include "tools/cutting/CuttingView.h"

namespace tools {

// The cutting tool without a room, as one page.
class ShortCutCuttingView : public ShortCutToolView {
    Q_OBJECT
 public:
    void OnCreate() override;
    CuttingView* Tool() const { return _tool; }

 private:
    CuttingView* _tool = nullptr;
};

class ShortCutCuttingMediator : public ShortCutToolMediator {
    void OnRegister() override;
    void OnRemove() override;
    CuttingView* Tool() const { return ViewAs<ShortCutCuttingView>()->Tool(); }
};

}  // namespace tools
