#pragma once
#include "models/Signals.h"
#include "share/Operations.h"

// What is known of the shares that were made, and whose name stands on them.
namespace share {

// Keeps a record, and the way by which the share has gone: the server knows only that it was made.
void KeepShare(const TShare& share);

struct UpdatShareInfoSignal2Cmd : engine::Signal<UpdateShareInfoRequestData> {};
class UpdatShareInfoCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::UpdatShareInfoSignal2UI> _done;
};

struct ShareLogSignal2Cmd : engine::Signal<> {};
struct ShareLogSignal2UI : engine::Signal<> {};  // the records have changed
// After signing in, and when the records are looked at.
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
