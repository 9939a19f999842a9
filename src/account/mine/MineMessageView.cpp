#include "account/mine/MineMessageView.h"

#include "engine/ui/Child.h"
#include "models/AccountSignals.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using data::TNotify;
using util::AnalyticsMgr;

namespace account {

void ItemMessage::SetData(const TNotify& notice) {
    _data = notice;
    SetText(this, u"Time", notice.date);
    SetText(this, u"Type", notice.name);
    SetText(this, u"Detail", notice.message);
}

void ItemMessage::Delete() {
    Events::Broadcast(models::DeleteNotifyMessage, TNotify(_data));
}

void MineMessageView::OnCreate() {
    _list = Child<ui::CellList>(this, u"Frame/ScrollView");
    _list->SetFill<ItemMessage>([this](int i, ItemMessage* cell) { cell->SetData(_notices[i]); });
}

void MineMessageView::Show(std::vector<TNotify> notices, bool reset) {
    _notices = std::move(notices);
    _list->Show(int(_notices.size()), reset);
}

void MineMessageMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("信息页面"));
    Inject<models::MineDeleteNotifySignal2UI>()->AddListener(this,
                                                             [this] { View()->Show(_user->GetNotifyList(), false); });
    View()->Show(_user->GetNotifyList(), true);
}

void MineMessageMediator::OnRemove() {
    _user->NotifyHasNew = 0;
    Inject<models::MineNotifyCloseSignal2UI>()->Dispatch();
}

}  // namespace account
