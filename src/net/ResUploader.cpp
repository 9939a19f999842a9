#include "net/ResUploader.h"

#include "engine/core/Events.h"

using engine::Events;

namespace net {

void ResUploader::AddUploadTask(std::shared_ptr<IUploadTask> task) {
    const auto same = [&task](const auto& other) { return other && other->Id() == task->Id(); };
    if (!task || same(_running) || std::any_of(_waiting.begin(), _waiting.end(), same)) return;
    _waiting.push_back(std::move(task));
    if (!_running) Run();
}

engine::Task ResUploader::Run() {
    while (!_waiting.empty()) {
        const auto task = _running = _waiting.front();
        _waiting.pop_front();
        const EUploadType type = task->UploadType();
        const QString id = task->Id();
        engine::Async<UploadReply> answer;
        const bool started = engine::Guard(this, "upload", [&] {
            answer = task->Request([type, id](float progress, int size) {
                Events::Broadcast("Resource upload Progress", type, id, progress, size);
            });
        });
        if (!started) answer.Finish(std::make_shared<ResponseBase>());
        Events::Broadcast("Resource upload start", type, id);
        const UploadReply reply = co_await answer;
        Events::Broadcast(reply->status == 1 ? "Resource upload finished" : "Resource upload Error", type, id, reply);
        _running.reset();
    }
}

}  // namespace net
