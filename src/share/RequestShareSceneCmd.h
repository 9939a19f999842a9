#pragma once
#include "share/Operations.h"

namespace share {

struct RequestShareSceneSignal2Cmd : engine::Signal<Cases, ShareSceneSubmitData> {};
// What has come of it, for the contact with that id; none when it failed, and the user was told.
struct RequestShareSceneSignal2UI : engine::Signal<QString, std::optional<TShare>> {};

// Makes a share of rooms, unless there is one, and sends it its way. Way 0 only makes it.
class RequestShareSceneCmd : public engine::Command {
    void Execute() override { Hold(Run()); }
    engine::Task Run();
    engine::Task UploadSceneShareCaseList();
    engine::Task UploadSurround();
    void Take(const ShareSceneSubmitResponse& reply);
    void Send() const;

    Cases _cases;
    ShareSceneSubmitData _submit;
    std::optional<data::TScene> _scene;  // of the first
    engine::Inject<ShareSceneUploadService> _upload;
    engine::Inject<ShareSceneSubmitService> _service;
    engine::Inject<SceneShareAutoService> _surround;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<RequestShareSceneSignal2UI> _done;
};

// "联系人:…" and the number below; empty without a contact.
QString ContactText(const std::optional<records::Contact>& person);

}  // namespace share
