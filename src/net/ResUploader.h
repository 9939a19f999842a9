#pragma once
#include <QObject>
#include <QSet>
#include <deque>
#include <memory>

#include "engine/core/Events.h"
#include "engine/core/Singleton.h"
#include "engine/core/Task.h"
#include "net/RequestBase.h"

namespace net {

enum class EUploadType { None, Stone, Scene };

// Replies of any kind on the event bus; the listener knows the class behind it (std::dynamic_pointer_cast).
using UploadReply = std::shared_ptr<const ResponseBase>;

class IUploadTask {
 public:
    virtual ~IUploadTask() = default;
    virtual QString Id() const = 0;
    virtual EUploadType UploadType() const = 0;
    // Starts the upload. Progress is told from 0 to 1, with the size in bytes. A reply of status 1 is a success.
    using OnProgress = std::function<void(float progress, int size)>;
    virtual engine::Async<UploadReply> Request(OnProgress onProgress) = 0;
};

inline constexpr engine::Event<EUploadType, QString> ResourceUploadStart{"Resource upload start"};  // id
// id, progress, size in bytes
inline constexpr engine::Event<EUploadType, QString, float, int> ResourceUploadProgress{"Resource upload Progress"};
// Whatever the reply is.
inline constexpr engine::Event<EUploadType, QString, UploadReply> ResourceUploadFinished{"Resource upload finished"};

// The user's uploads, one after another.
class ResUploader : public QObject {
    Q_OBJECT
 public:
    static ResUploader& Instance() { return engine::Single<ResUploader>(); }

    // Ignored while an upload with the same id waits or runs.
    void AddUploadTask(std::shared_ptr<IUploadTask> task);
    // Nothing waits; the running one is not counted.
    bool IsAllUploadFinish() const { return _waiting.empty(); }

 private:
    engine::Task Run();
    std::deque<std::shared_ptr<IUploadTask>> _waiting;
    QSet<QString> _ids;  // of those that wait or run
};

}  // namespace net
