#pragma once
#include "account/EmbeddedWebView.h"

namespace account {

// The same pages beside the entries of the own centre: the server's messages, the help.
class MineIntroduceView : public EmbeddedWebView {
    Q_OBJECT
};

// The help, whatever it is given.
class MineDazIdeIntroduceView : public MineIntroduceView {
    Q_OBJECT
 public:
    void OnCreate() override { Show(models::Embedded::HelpVideo); }
};

class MineIntroduceMediator : public EmbeddedWebMediator {
    void OnRegister() override;
    void OnRemove() override;

    bool _areRead = false;  // the messages, once they were there to see
};

}  // namespace account
