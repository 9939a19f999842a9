#pragma once
#include "data/UserRows.h"
#include "engine/core/Inject.h"
#include "engine/ui/Toggle.h"
#include "models/ProcessModel.h"
#include "tools/ProductForm.h"
#include "ui/UIDrop.h"
#include "ui/View.h"

namespace tools {

// Asks for the name, category and size of a tool's result. Saves its picture in the album, and adds it to the user's
// own products if the switch is on. Opened by OpenSaveDialog.
class SaveMyProductView : public ui::BaseView {
    Q_OBJECT
 public:
    using Callback = std::function<void()>;
    void OnCreate() override;
    void InitCallback(Callback save, Callback cancel);

 private:
    void Save2Photo();
    void SetSaving(bool saving);
    void InitTypes(int preselected);
    void OnTypeAdd(const QString& newType);
    bool VerifyInput() const;
    void OnSave2CustomizeClick();

    ProductForm _form;
    engine::UIInput* _typeIfd = nullptr;
    engine::UIToggle* _save2PhotoTog = nullptr;
    ui::UIDrop _typeDrop;
    std::vector<ui::DropOption> _typeList;
    data::TCustomizeProduct data;
    Callback _saveCallback, _cancelCallback;
};

class SaveMyProductMediator : public engine::MediatorOf<SaveMyProductView> {
    void OnRemove() override { _model->_saveProcessOrigin = records::ProductProcessType::Null; }
    engine::Inject<models::IProcessModel> _model;
};

}  // namespace tools
