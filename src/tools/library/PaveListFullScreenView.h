#pragma once
#include "tools/library/SchemeListView.h"
#include "ui/CellList.h"
#include "ui/MenuBar.h"

namespace tools {

// A full page with all schemes and the user's favourites.
class PaveListFullScreenView : public SchemeListView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitView();

 private:
    void Redraw(bool reset) override;
    void ChooseAll() override { _styles->ResetMenu(); }
    bool KeepsPins() const override { return true; }
    ui::CellList* _cells = nullptr;
    ui::MenuBar* _styles = nullptr;
};

class PaveListFullScreenMediator : public engine::MediatorOf<PaveListFullScreenView> {
    void OnRegister() override;
    void OnRemove() override;
    engine::Inject<models::IProcessModel> _model;
};

// The page with the three tools in a bar. Below it are the schemes for the first tool.
class ProcessHomeView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

class ProcessHomeMediator : public engine::MediatorOf<ProcessHomeView> {
    void OnRegister() override;
    void OnRemove() override { _model->ProcessType = records::ProductProcessType::Null; }
    engine::Inject<models::IProcessModel> _model;
};

}  // namespace tools
