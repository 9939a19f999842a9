#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "tools/ToolSession.h"
#include "tools/schemes/SchemeView.h"

namespace tools {

// Opens a scheme editor with the scheme that the user has chosen in the list or in the room, and uses its result.
class SchemeMediator : public engine::Mediator {
    Q_OBJECT
 public:
    void OnRegister() override;
    void OnRemove() override { _session.reset(); }

 protected:
    SchemeView* View() const { return ViewAs<SchemeView>(); }
    virtual records::ProductProcessType Tool() const = 0;
    virtual QString Page(const models::ProcessProduct& scheme) const = 0;  // name of the page in reports
    // Completes the product for the save dialog: sets its kind, scheme and stones. Its name and size are set already.
    virtual void Describe(data::TCustomizeProduct& product, const records::PaveWaveApplyPara& result) = 0;
    // Lays the result in the room; the editor closes then.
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
