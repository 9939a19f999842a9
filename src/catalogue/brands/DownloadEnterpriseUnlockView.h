#pragma once
#include "data/PaveRows.h"
#include "engine/core/Inject.h"
#include "ui/View.h"

namespace catalogue {

// The dialog that asks for the password of a brand's catalogue.
class DownloadEnterpriseUnlockView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void SetEnterprise(const data::TEnterprise& brand);
    void ShowAnswer(bool success, const QString& text);
    Q_INVOKABLE void Submit();

    engine::Signal<QString, QString> unlockSignal;  // the brand's id, the password as typed

 private:
    QString _enterId;
    bool _asked = false;  // and no answer yet
};

class DownloadEnterpriseUnlockMediator : public engine::MediatorOf<DownloadEnterpriseUnlockView> {
    void OnRegister() override;
};

void BindUnlock(engine::Context& context);

}  // namespace catalogue
