#include "account/mine/MineIntroduceView.h"

#include "engine/platform/WebPage.h"
#include "engine/ui/Child.h"
#include "models/AccountSignals.h"
#include "models/UserModel.h"

using engine::Inject;

namespace account {

void MineIntroduceMediator::OnRegister() {
    EmbeddedWebMediator::OnRegister();
    if (View()->Given<models::Embedded>() != models::Embedded::Message) return;
    connect(engine::Child<engine::WebPage>(View(), u"Frame/WebView"), &engine::WebPage::finished, this,
            [this] { _areRead = true; });
}

void MineIntroduceMediator::OnRemove() {
    if (_areRead) Inject<models::IUserModel>()->NotifyHasNew = 0;
    Inject<models::MineNotifyCloseSignal2UI>()->Dispatch();
}

}  // namespace account
