#pragma once
#include "account/EmbeddedWebView.h"

namespace account {

// The web pages as panels of the own centre: the server's messages and the help.
class MineIntroduceView : public EmbeddedWebView {
    Q_OBJECT
};

// Always shows the help.
class MineDazIdeIntroduceView : public MineIntroduceView {
    Q_OBJECT
 public:
    void OnCreate() override { Show(models::Embedded::HelpVideo); }
};

class MineIntroduceMediator : public EmbeddedWebMediator {
    void OnRegister() override;
    void OnRemove() override;

    bool _areRead = false;  // whether the messages have been visible
};

}  // namespace account
