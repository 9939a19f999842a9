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

// A reply of any class, as the event bus sends it. The listener casts it to its class (std::dynamic_pointer_cast).
using UploadReply = std::shared_ptr<const ResponseBase>;

class IUploadTask {
 public:
    virtual ~IUploadTask() = default;
    virtual QString Id() const = 0;
    virtual EUploadType UploadType() const = 0;
    // Starts the upload. Reports the progress from 0 to 1, and the size in bytes. A reply with status 1 is a success.
    using OnProgress = std::function<void(float progress, int size)>;
    virtual engine::Async<UploadReply> Request(OnProgress onProgress) = 0;
};

inline constexpr engine::Event<EUploadType, QString> ResourceUploadStart{"Resource upload start"};  // id
// id, progress, size in bytes
inline constexpr engine::Event<EUploadType, QString, float, int> ResourceUploadProgress{"Resource upload Progress"};
// Sent after success and failure.
inline constexpr engine::Event<EUploadType, QString, UploadReply> ResourceUploadFinished{"Resource upload finished"};

// Uploads files of the user's, one after another.
class ResUploader : public QObject {
    Q_OBJECT
 public:
    static ResUploader& Instance() { return engine::Single<ResUploader>(); }

    // Does nothing while an upload with the same id waits or runs.
    void AddUploadTask(std::shared_ptr<IUploadTask> task);
    // Whether no upload waits; the running one does not count.
    bool IsAllUploadFinish() const { return _waiting.empty(); }

 private:
    engine::Task Run();
    std::deque<std::shared_ptr<IUploadTask>> _waiting;
    QSet<QString> _ids;  // ids of the waiting uploads and of the running one
};

}  // namespace net
