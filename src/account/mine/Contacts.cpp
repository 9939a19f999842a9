#include "account/mine/Contacts.h"

#include "account/Operations.h"
#include "ui/WaitingMask.h"
#include "util/Session.h"

using engine::Task;

namespace account {

engine::Async<ShareContactsResponse> FetchContacts() {
    const engine::Inject<models::IUserModel> user;
    const auto request = ShareContactsService::Request();
    request.Then(engine::Context::First(), [user, session = util::Session()](const ShareContactsResponse& reply) {
        if (reply.status != 1 || !session.Lasts()) return;
        user->ShareContacts = reply.data;
        user->HasShareContacts = true;
        engine::Inject<models::ShareContactaSignal2UI>()->Dispatch();
    });
    return request;
}

void SyncContactsCmd::Execute() {
    if (util::Session().Lasts()) FetchContacts();
}

Task ShareContactsCmd::Run() {
    const util::Session session;
    const ShareContactsResponse reply = co_await FetchContacts();
    if (reply.status == 1 || !session.Lasts()) co_return;
    ShowRefusal(QStringLiteral("联系人"), reply);
    Fail();
}

Task ShareContactSetCmd::Run() {
    const auto contact = Arg<records::Contact>();
    const util::Session session;
    const QPointer<QQuickItem> mask =
        ui::CoverUntilAnswer(this, QStringLiteral("正在保存…"));  // a second tap would add the contact twice
    const ShareContactSetResponse reply = co_await ShareContactSetService::Request(contact);
    const bool waits = ui::Uncover(mask);
    if (!session.Lasts()) co_return Fail();
    if (reply.status != 1 || !reply.data) {
        if (waits) ShowRefusal(QStringLiteral("联系人设置"), reply);
        co_return Fail();
    }
    const QString id = reply.data->id;
    _user->SetShareConact(contact.id, {id, contact.contact.trimmed(), contact.contact_info.trimmed()});
    _done->Dispatch(id);
}

}  // namespace account
