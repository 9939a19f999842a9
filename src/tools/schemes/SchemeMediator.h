#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "tools/ToolSession.h"
#include "tools/schemes/SchemeView.h"

namespace tools {

// Opens a scheme editor with what was chosen, in the list of schemes or in the room, and hands on its result.
class SchemeMediator : public engine::Mediator {
    Q_OBJECT
 public:
    void OnRegister() override;
    void OnRemove() override { _session.reset(); }

 protected:
    SchemeView* View() const { return ViewAs<SchemeView>(); }
    virtual records::ProductProcessType Tool() const = 0;
    virtual QString Page(const models::ProcessProduct& scheme) const = 0;  // in reports
    // What the save dialog gets: kind, scheme and stones of the result. It has its name and size.
    virtual void Describe(data::TCustomizeProduct& product, const records::PaveWaveApplyPara& result) = 0;
    // Into the room; the editor closes then.
    virtual engine::Async<bool> Apply(const records::PaveWaveApplyPara& result) = 0;

    engine::Inject<models::IProcessModel> _model;

 private:
    std::optional<SchemeStart> Start() const;
    void Save(const records::PaveWaveApplyPara& result);
    void AddCase(const records::PaveWaveApplyPara& result);
    engine::Task ApplyAndClose(records::PaveWaveApplyPara result);
    std::optional<ToolSession> _session;
};

}  // namespace tools
