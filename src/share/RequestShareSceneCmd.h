#pragma once
#include "share/Operations.h"
#include "util/Session.h"

namespace share {

// The result goes to the caller by ShareAnswer.
struct RequestShareSceneSignal2Cmd : engine::Signal<Cases, ShareSceneSubmitData, ShareAnswer> {};

// Makes a share of rooms, unless it exists already, and sends it. With way 0 it is only made.
class RequestShareSceneCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Task UploadSceneShareCaseList();
    engine::Task UploadSurround();
    void Take(const ShareSceneSubmitResponse& reply);
    void Refuse(const net::ResponseBase& reply) { static_cast<net::ResponseBase&>(_answer) = reply; }
    void Send() const;

    const util::Session _session;
    Cases _cases;
    ShareSceneSubmitData _submit;
    ShareSceneSubmitResponse _answer;
    std::optional<data::TScene> _scene;  // the scene of the first case
    engine::Inject<models::IUserModel> _user;
};

// A text with the name of the contact and the telephone number below; empty without a contact.
QString ContactText(const std::optional<records::Contact>& person);

}  // namespace share
