#pragma once
#include "share/Operations.h"
#include "util/Session.h"

namespace share {

// What has come of it goes to whoever asked.
struct RequestShareSceneSignal2Cmd : engine::Signal<Cases, ShareSceneSubmitData, ShareAnswer> {};

// Makes a share of rooms, unless there is one, and sends it its way. Way 0 only makes it.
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
    std::optional<data::TScene> _scene;  // of the first
    engine::Inject<models::IUserModel> _user;
};

// "联系人:…" and the number below; empty without a contact.
QString ContactText(const std::optional<records::Contact>& person);

}  // namespace share
