#include "net/ResUploader.h"

using engine::Events;

namespace net {

void ResUploader::AddUploadTask(std::shared_ptr<IUploadTask> task) {
    if (!task || _ids.contains(task->Id())) return;
    const bool isIdle = _ids.isEmpty();
    _ids << task->Id();
    _waiting.push_back(std::move(task));
    if (isIdle) Run();
}

engine::Task ResUploader::Run() {
    while (!_waiting.empty()) {
        const auto task = _waiting.front();
        _waiting.pop_front();
        const EUploadType type = task->UploadType();
        const QString id = task->Id();
        engine::Async<UploadReply> answer;
        const bool started = engine::Guard(this, "upload", [&] {
            answer = task->Request([type, id](float progress, int size) {
                Events::Broadcast(ResourceUploadProgress, type, id, progress, size);
            });
        });
        if (!started) answer.Finish(std::make_shared<ResponseBase>());
        Events::Broadcast(ResourceUploadStart, type, id);
        const UploadReply reply = co_await answer;
        Events::Broadcast(ResourceUploadFinished, type, id, reply);
        _ids.remove(id);
    }
}

}  // namespace net
