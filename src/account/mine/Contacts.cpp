#include "account/mine/Contacts.h"

#include "account/Operations.h"
#include "models/LastWish.h"
#include "ui/WaitingMask.h"
#include "util/Session.h"

using engine::Task;

namespace account {

engine::Async<ShareContactsResponse> FetchContacts(net::Way way) {
    const engine::Inject<models::IUserModel> user;
    const auto request = net::Http::Send<ShareContactsRequest>({}, way);
    request.Then(engine::Context::First(), [user](const ShareContactsResponse& reply) {
        if (reply.status != 1) return;
        user->ShareContacts = reply.data;
        user->HasShareContacts = true;
        engine::Inject<models::ShareContactaSignal2UI>()->Dispatch();
    });
    return request;
}

void SyncContactsCmd::Execute() {
    if (util::IsSignedIn()) FetchContacts();
}

Task ShareContactsCmd::Run() {
    const ShareContactsResponse reply = co_await FetchContacts();
    if (reply.status == 1) co_return;
    ShowRefusal(QStringLiteral("联系人"), reply);
    Fail();
}

Task ShareContactSetCmd::Run() {
    const util::Session session;
    const models::LastWish<records::Contact> save(util::Viewer());
    auto contact = Arg<records::Contact>();
    const QPointer<QQuickItem> mask =
        ui::CoverUntilAnswer(this, QStringLiteral("正在保存…"));  // a second tap would add the contact twice
    if (!save.HasTurn()) {                                        // the user closed the mask, and saved again
        while (!save.HasTurn() && !session.IsOver()) co_await engine::NextFrame{};
        if (session.IsOver()) co_return Fail();
    }
    for (const records::Contact& known : _user->ShareContacts) {
        if (contact.id == u"0" && known.contact == contact.contact.trimmed() &&
            known.contact_info == contact.contact_info.trimmed())
            contact.id = known.id;
    }
    const auto answer = net::Ask<ShareContactSetRequest>(contact);
    while (!answer.Done() && save.Counts()) co_await engine::NextFrame{};
    // The user has saved again, and no answer has come yet. It may be lost: if the server lists the contact, it has
    // arrived.
    QString id;
    while (!answer.Done() && id.isEmpty() && !session.IsOver()) {
        id = (co_await _user->FindShareContact(contact)).value_or(QString());
        if (id.isEmpty()) co_await engine::Seconds{1};  // the contact may still be on its way to the server
    }
    ShareContactSetResponse reply;
    if (id.isEmpty()) {
        reply = co_await answer;
        if (reply.status == 1 && reply.data) id = reply.data->id;
    }
    if (Unanswered(reply)) {
        const std::optional<QString> kept = co_await _user->FindShareContact(contact);
        // Says that the user may try again: this does not add a second contact.
        if (kept) reply.message = net::kNoConnection;
        id = kept.value_or(QString());
    }
    const bool waits = ui::Uncover(mask);
    if (session.IsOver()) co_return Fail();
    if (id.isEmpty()) {
        if (waits) ShowRefusal(QStringLiteral("联系人设置"), reply);
        co_return Fail();
    }
    _user->SetShareConact(contact.id, {id, contact.contact.trimmed(), contact.contact_info.trimmed()});
    _done->Dispatch(id);
}

}  // namespace account
