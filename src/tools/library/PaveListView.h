#pragma once
#include "engine/ui/Grid.h"
#include "tools/library/SchemeListView.h"
#include "ui/UIDrop.h"

namespace tools {

// The list of schemes beside a room or a tool, where their editors open.
class PaveListView : public SchemeListView {
    Q_OBJECT
    Q_PROPERTY(bool standAlone MEMBER _shortcut NOTIFY changed)
 public:
    void OnCreate() override;
    void InitList(bool shortcut);

 private:
    void Redraw(bool reset) override;
    void ChooseAll() override { _styles.SetValue(0); }
    bool HasPaving() const;  // whether running bond is offered before the magic cubes

    engine::RecyclingGrid* _loopList = nullptr;
    ui::UIDrop _styles;
    bool _shortcut = false;
};

class PaveListMediator : public engine::MediatorOf<PaveListView> {
    void OnRegister() override;
    void OnRemove() override;
    void Return();
    engine::Inject<models::IProcessModel> _model;
};

}  // namespace tools
