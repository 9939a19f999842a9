#include "share/ShareRecords.h"

#include <span>

#include "account/Operations.h"
#include "data/SqlMgr.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using account::ShowRefusal;
using data::SqlMgr;
using engine::Task;

namespace share {

namespace {

// The ways of the shares by their ids. They outlive the records, which go at each sign-in and come back.
const engine::Preference<QMap<QString, int>> kWays{"share_ways"};

}  // namespace

void KeepShare(const TShare& share) {
    engine::Guard(&SqlMgr::Instance(), "share record", [&] { SqlMgr::Instance().InsertOrReplace(share); });
    if (share.share_way == EShareWay::Default) return;
    auto ways = kWays();
    ways[share.id] = int(share.share_way);
    kWays = ways;
}

Task UpdatShareInfoCmd::Run() {
    const auto info = Arg<UpdateShareInfoRequestData>();
    const QString account = _user->LocalUserInfo().Account;
    const auto request = _service->Request(info);
    const UpdateShareInfoResponse reply = co_await request;
    if (_user->LocalUserInfo().Account != account) co_return Fail();
    if (reply.status != 1 || !reply.data) {
        ShowRefusal(QStringLiteral("企业信息设置"), reply);
        co_return Fail();
    }
    records::UserInfo user = _user->LocalUserInfo();
    user.EnterName = info.company;
    user.EnterAddress = info.com_addr;
    _user->SetLocalUserInfo(user);
    _user->SetShareConact(info.contact_id,
                          {reply.data->contact_id, info.contact.trimmed(), info.contact_info.trimmed()});
    _done->Dispatch();
}

Task ShareLogCmd::Run() {
    const QString account = _user->LocalUserInfo().Account;
    const auto request = _service->Request(_user->ShareTimestamp());
    ShareLogResponse reply = co_await request;
    if (reply.status != 1 || !reply.data || _user->LocalUserInfo().Account != account) co_return;
    const auto ways = kWays();
    constexpr size_t kInAFrame = 100;
    for (std::span<TShare> rest(reply.data->list); !rest.empty();) {
        const std::span<TShare> some = rest.first(std::min(kInAFrame, rest.size()));
        rest = rest.subspan(some.size());
        for (TShare& share : some) share.share_way = EShareWay(ways.value(share.id, int(share.share_way)));
        data::Transaction together(SqlMgr::Instance().Connection());
        SqlMgr::Instance().UpdateTableData(std::vector(some.begin(), some.end()), false);
        together.Commit();
        co_await engine::NextFrame{};
        if (_user->LocalUserInfo().Account != account) co_return;
    }
    _user->ShareTimestamp = reply.data->timestamp;
    _done->Dispatch();
}

Task ShareLogDeleteCmd::Run() {
    const auto share = Arg<TShare>();
    const auto request = _service->Request(share.id);
    const net::ResponseBase reply = co_await request;
    if (reply.status != 1) {
        ShowRefusal(QStringLiteral("分享记录删除"), reply);
        co_return Fail();
    }
    _user->DeleteShareLog(share);
    auto ways = kWays();
    if (ways.remove(share.id)) kWays = ways;
    _done->Dispatch();
}

void ShareLogqrSaveCmd::Execute() {
    _user->selectShareLog = Arg<TShare>();
    ui::ViewManager::Instance().Open(ui::MineShareLogQrUI());
}

void ShareCaseBatchDeleteCmd::Execute() {
    _user->DeleteShareCase(Arg<Cases>());
    _done->Dispatch();
}

}  // namespace share
