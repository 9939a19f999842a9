#pragma once
#include "models/MineSignals.h"
#include "models/UserModel.h"
#include "net/Http.h"

// The contact persons that customers see on a share, as the server stores them.
namespace account {

using ShareContactsResponse = net::Reply<std::vector<records::Contact>>;
struct ShareContactsRequest
    : net::PostRequest<"ThirdPrivate/getscenesharecontacts", net::RequestDataBase, ShareContactsResponse> {};

struct ContactId {
    QString id;
};
BOOST_DESCRIBE_STRUCT(ContactId, (), (id))
using ShareContactSetResponse = net::Reply<std::optional<ContactId>>;
struct ShareContactSetRequest
    : net::Once<net::PostRequest<"ThirdPrivate/setscenesharecontact", records::Contact, ShareContactSetResponse>> {};

// Asks the server for the contacts. When the answer comes, IUserModel::ShareContacts is already up to date.
engine::Async<ShareContactsResponse> FetchContacts(net::Way way = net::Way::Beside);

// A step after signing in. The user has not asked for it, so he is not told when it fails.
class SyncContactsCmd : public engine::Command {
    void Execute() override;
};

// Fetches the contacts for a page that shows them.
class ShareContactsCmd : public engine::TaskCommand {
    engine::Task Run() override;
};

class ShareContactSetCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::ShareContactSetSignal2UI> _done;
};

}  // namespace account
