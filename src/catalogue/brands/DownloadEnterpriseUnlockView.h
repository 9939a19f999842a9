#pragma once
#include "engine/core/Inject.h"
#include "ui/View.h"

namespace catalogue {

// The dialog that asks for the password of a brand's catalogue.
class DownloadEnterpriseUnlockView : public ui::BaseView {
    Q_OBJECT
 public:
    Q_INVOKABLE void Submit();

 private:
    void OnCreate() override;
    void ShowAnswer(bool success, const QString& text);
    QString _enterId;
    bool _asked = false;  // the password has been sent, and there is no answer yet
};

void BindUnlock(engine::Context& context);

}  // namespace catalogue
