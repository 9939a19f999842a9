#pragma once
#include "models/ShareSignals.h"
#include "share/Operations.h"

// Keeps the records of shares, and the company and the contact persons who are named on them.
namespace share {

// Stores a record, and the way by which the share was sent, which the server does not know.
void KeepShare(const TShare& share);

struct UpdatShareInfoSignal2Cmd : engine::Signal<UpdateShareInfoRequestData> {};
class UpdatShareInfoCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::UpdatShareInfoSignal2UI> _done;
};

struct ShareLogSignal2Cmd : engine::Signal<> {};
struct ShareLogSignal2UI : engine::Signal<> {};  // the records have changed
// Fetches the records from the server, after signing in and when the user opens them.
class ShareLogCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<ShareLogSignal2UI> _done;
};

class ShareLogDeleteCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<ShareLogSignal2UI> _done;
};

struct ShareCaseBatchDeleteSignal2UI : engine::Signal<> {};
class ShareCaseBatchDeleteCmd : public engine::Command {
    void Execute() override;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<ShareCaseBatchDeleteSignal2UI> _done;
};

}  // namespace share
