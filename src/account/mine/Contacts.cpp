#include "account/mine/Contacts.h"

#include "account/Operations.h"

using engine::Task;

namespace account {

Task ShareContactsCmd::Run() {
    const auto request = _service->Request();
    const ShareContactsResponse reply = co_await request;
    if (reply.status != 1) {
        ShowRefusal(QStringLiteral("联系人"), reply);
        co_return Fail();
    }
    _user->ShareContacts = reply.data;
    _done->Dispatch();
}

Task ShareContactSetCmd::Run() {
    const auto contact = Arg<records::Contact>();
    const auto request = _service->Request(contact);
    const ShareContactSetResponse reply = co_await request;
    if (reply.status != 1 || !reply.data) {
        ShowRefusal(QStringLiteral("联系人设置"), reply);
        co_return Fail();
    }
    const QString id = reply.data->id;
    _user->SetShareConact(contact.id, {id, contact.contact.trimmed(), contact.contact_info.trimmed()});
    _done->Dispatch(id);
}

}  // namespace account
