#pragma once
#include "account/Operations.h"
#include "models/Signals.h"
#include "models/UserModel.h"

// The commands that are steps of a chain: the binding table names them.
namespace account {

using engine::Inject;

// Somebody is signed in, and the account's own data can be fetched.
struct SignedInSignal4Cmd : engine::Signal<> {};

// Asks for the newest version of the application. Nobody waits for the answer.
class VersionUpdateCmd : public engine::Command {
    void Execute() override;
    engine::Task Run();
    Inject<VersionUpdateService> _service;
    Inject<models::IUserModel> _user;
};

// First step after signing in: the account's data take the place of the last account's, and what was made as a guest
// becomes the account's. Without them nobody is signed in.
class GetMemberInfoCmd : public engine::Command {
    void Execute() override { Hold(Run()); }
    engine::Task Run();
    Inject<GetMemberInfoService> _service;
    Inject<models::IUserModel> _user;
    Inject<models::LoginResultSignal2UI> _result;
    Inject<SignedInSignal4Cmd> _signedIn;
};

// Last step: the pages go on, the catalogue's packages are fetched in the background, the user's own stones backed up.
class LoginFinishCmd : public engine::Command {
    void Execute() override;
    engine::Task FetchStones();
    Inject<models::LoginInitFinishSignal2UI> _finish;
    Inject<models::LoginResultSignal2UI> _result;
    Inject<models::IUserModel> _user;
    Inject<models::CustomizeStoneUploadSignal2Cmd> _backup;
};

}  // namespace account
