#pragma once
#include "engine/core/Inject.h"
#include "ui/View.h"

namespace account {

// Customer service: a code to scan, a chat, and the help.
class MineOnlineView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void ShowQr(const QString& url);

 private:
    void OpenChat();
    void CloseChat();
};

class MineOnlineMediator : public engine::MediatorOf<MineOnlineView> {
    void OnRegister() override;
    engine::Task Load();
};

}  // namespace account
