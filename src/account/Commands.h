#pragma once
#include "account/Operations.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "net/StonePackages.h"
#include "util/Session.h"
#include "util/Util.h"

// The commands that are steps of a chain: the binding table names them.
namespace account {

using engine::Inject;

// Somebody is signed in, and what belongs to the account can be fetched, beside the pages.
struct SignedInSignal4Cmd : engine::Signal<> {};

// Asks for the newest version of the application. Nobody waits for the answer.
class VersionUpdateCmd : public engine::TaskCommand {
    engine::Task Run() override;
};
bool TakeVersion(const VersionUpdateResponse& reply);  // false when it names none

// First step after signing in, and all that the pages wait for: who the user is. What another account has left goes,
// and what was made as a guest becomes the account's. Without an answer nobody is signed in anew.
class GetMemberInfoCmd : public engine::TaskCommand {
    engine::Task Run() override;
    void GoOn();
    Inject<models::IUserModel> _user;
    Inject<models::SaveWorkSignal2Cmd> _saveWork;
    Inject<models::LoginResultSignal2UI> _result;
    Inject<models::LoginInitFinishSignal2UI> _finish;
    Inject<SignedInSignal4Cmd> _signedIn;
};

// The catalogue's packages are fetched. To look for them in a large one takes a while, and the first page goes first.
class LoginFinishCmd : public engine::TaskCommand {
    engine::Task Run() override {
        const util::Session session;
        do co_await engine::Seconds{2};
        while (session.Lasts() && !util::Util::NetAvailable());  // downloads that begin without a network give up
        if (session.Lasts()) co_await net::QueueCatalogue(this, true);
    }
};

}  // namespace account
