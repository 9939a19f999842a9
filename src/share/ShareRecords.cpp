/*
 * Keeps the local records of shares and contacts in step with the server. Three of the commands
 * ask the server first and change local data afterwards, while deleting cases goes straight to the
 * user model. The way a share was sent lives beside the records in kWays: KeepShare writes it,
 * ShareLogCmd puts it back into fetched records, and ShareLogDeleteCmd removes it.
 */
#include "share/ShareRecords.h"

#include "data/Where.h"
#include "models/LastWish.h"
#include "net/Refusal.h"
#include "ui/WaitingMask.h"
#include "util/Session.h"

using data::SqlMgr;
using engine::Task;
using net::ShowRefusal;

namespace share {

namespace {

// The ways by which shares were sent, by their ids. They are stored separately, as the records are deleted at each
// sign-in and fetched again.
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
    const util::Session session;
    const models::LastWish<UpdateShareInfoRequestData> save(util::Viewer());
    auto info = Arg<UpdateShareInfoRequestData>();
    const QPointer<QQuickItem> mask =
        ui::CoverUntilAnswer(this, QStringLiteral("正在保存…"));  // a second tap would add the contact twice
    if (!save.HasTurn()) {                                        // the user closed the mask, and saved again
        while (!save.HasTurn() && !session.IsOver()) co_await engine::NextFrame{};
        if (session.IsOver()) co_return Fail();
        // With id 0 this save would add a contact. The save before it may have done so meanwhile,
        // so the first known contact is changed instead.
        if (info.contact_id == u"0" && !_user->ShareContacts.empty()) info.contact_id = _user->ShareContacts[0].id;
    }
    UpdateShareInfoResponse reply = co_await net::Ask<UpdateShareInfoRequest>(info);
    QString id = reply.status == 1 && reply.data ? reply.data->contact_id : QString();
    // No answer leaves open whether the server has stored the contact, so it is looked up; an id
    // found there counts as success.
    if (net::Unanswered(reply)) {
        const std::optional<QString> kept =
            co_await _user->FindShareContact({info.contact_id, info.contact, info.contact_info});
        // Says that the user may try again: this does not add a second contact.
        if (kept) reply.message = net::kNoConnection;
        id = kept.value_or(QString());
    }
    // False once the user has closed the mask: the result is still stored, but no message or
    // signal follows.
    const bool waits = ui::Uncover(mask);
    if (session.IsOver()) co_return Fail();
    if (id.isEmpty()) {
        if (waits) ShowRefusal(QStringLiteral("企业信息设置"), reply);
        co_return Fail();
    }
    records::UserInfo user = _user->LocalUserInfo();
    user.EnterName = info.company;
    user.EnterAddress = info.com_addr;
    _user->SetLocalUserInfo(user);
    _user->SetShareConact(info.contact_id, {id, info.contact.trimmed(), info.contact_info.trimmed()});
    if (waits) _done->Dispatch();
}

Task ShareLogCmd::Run() {
    const util::Session session;
    // Read before the request, so a share stored while it runs is not among those deleted.
    const QStringList before = co_await data::Where().Ids<TShare>();
    if (!session.Lasts()) co_return;
    const int since = _user->ShareTimestamp();
    ShareLogResponse reply = co_await net::Ask<ShareLogRequest>(since);
    if (reply.status != 1 || !reply.data) co_return;
    const auto ways = kWays();
    if (since == 0) {  // the whole list: shares that it lacks were deleted on another device
        // If a, b and c are stored and the list has a and c, only b is deleted.
        QSet<QString> gone(before.begin(), before.end());
        for (const TShare& share : reply.data->list) gone.remove(share.id);
        co_await data::ForEach(gone.values(), "delete from TShare where id = ?");
        if (!session.Lasts()) co_return;
    }
    // Comes before storing, or the server's value would replace the way noted on this device.
    for (TShare& share : reply.data->list) share.share_way = EShareWay(ways.value(share.id, int(share.share_way)));
    const Task storing = SqlMgr::Instance().UpdateTableDataCoroutine(std::move(reply.data->list));
    co_await storing;
    if (storing.State()->IsBroken() || !session.Lasts()) co_return;
    // Moves on only after the records are stored; otherwise the next request would skip those that
    // a failed write has lost.
    _user->ShareTimestamp = reply.data->timestamp;
    _done->Dispatch();
}

Task ShareLogDeleteCmd::Run() {
    const auto share = Arg<TShare>();
    const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, QStringLiteral("正在删除…"));
    const net::ResponseBase reply = co_await net::Ask<ShareLogDeleteRequest>(share.id);
    const bool waits = ui::Uncover(mask);
    if (reply.status != 1) {
        if (waits) ShowRefusal(QStringLiteral("分享记录删除"), reply);
        co_return Fail();
    }
    // Reached only after the server has agreed, so a refused delete leaves the record and its way
    // in place.
    _user->DeleteShareLog(share);
    auto ways = kWays();
    if (ways.remove(share.id)) kWays = ways;
    _done->Dispatch();
}

void ShareCaseBatchDeleteCmd::Execute() {
    _user->DeleteShareCase(Arg<Cases>());
    _done->Dispatch();
}

}  // namespace share
