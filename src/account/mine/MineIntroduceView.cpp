#include "account/mine/MineIntroduceView.h"

#include "models/Signals.h"
#include "models/UserModel.h"

using engine::Inject;

namespace account {

void MineIntroduceMediator::OnRegister() {
    _isMessages = View()->Given<models::Embedded>() == models::Embedded::Message;
    EmbeddedWebMediator::OnRegister();
}

void MineIntroduceMediator::OnRemove() {
    if (_isMessages) Inject<models::IUserModel>()->NotifyHasNew = 0;
    Inject<models::MineNotifyCloseSignal2UI>()->Dispatch();
}

}  // namespace account
