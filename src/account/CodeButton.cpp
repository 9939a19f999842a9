#include "account/CodeButton.h"

#include "engine/ui/Child.h"

using namespace engine;

namespace account {

Task CountDown(UIButton* button, int seconds) {
    button->SetInteractable(false);
    for (; seconds > 0; --seconds) {
        SetText(button, u"Text", QStringLiteral("<color=#FF0000FF>%1</color>秒后可重新获取").arg(seconds));
        co_await Seconds{1};
    }
    SetText(button, u"Text", QStringLiteral("获取验证码"));
    button->SetInteractable(true);
}

}  // namespace account
