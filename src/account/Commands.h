#pragma once
#include "account/Operations.h"
#include "models/AccountSignals.h"
#include "models/UserModel.h"
#include "net/StonePackages.h"
#include "util/Session.h"
#include "util/Util.h"

// Commands that are steps of a chain. The binding table uses them.
namespace account {

using engine::Inject;

// Sent when a user is signed in. The data of the account can then be fetched while pages are open already.
struct SignedInSignal4Cmd : engine::Signal<> {};

// Asks for the newest version of the application. Nothing waits for the answer.
class VersionUpdateCmd : public engine::TaskCommand {
    engine::Task Run() override;
};
bool TakeVersion(const VersionUpdateResponse& reply);  // false when the reply names no version

// The first step after signing in, and the only one for which the pages wait: it asks who the user is. Deletes what
// another account has left, and gives the account everything that was made as a guest. When no answer comes after a new
// sign-in, the user is not signed in.
class GetMemberInfoCmd : public engine::TaskCommand {
    engine::Task Run() override;
    void GoOn();
    Inject<models::IUserModel> _user;
    Inject<models::SaveWorkSignal2Cmd> _saveWork;
    Inject<models::LoginResultSignal2UI> _result;
    Inject<models::LoginInitFinishSignal2UI> _finish;
    Inject<SignedInSignal4Cmd> _signedIn;
};

// Fetches the packages of the catalogue. Waits first, because the search for missing packages in a large catalogue
// takes a while, and the first page is more urgent.
class LoginFinishCmd : public engine::TaskCommand {
    engine::Task Run() override {
        const util::Session session;
        do co_await engine::Seconds{2};
        while (session.Lasts() && !util::Util::NetAvailable());  // downloads that begin without a network fail
        if (session.Lasts()) co_await net::QueueCatalogue(this, true);
    }
};

}  // namespace account
