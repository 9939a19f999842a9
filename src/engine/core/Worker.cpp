#include "engine/core/Worker.h"

#include <QThreadPool>

#include "engine/core/Singleton.h"

namespace engine {

namespace {

class Workers : public QThreadPool {
    Q_OBJECT
 public:
    // Drawing and the frame loop keep cores of their own.
    Workers() { setMaxThreadCount(std::clamp(QThread::idealThreadCount() - 2, 1, 4)); }
};

}  // namespace

void AwaitWorkers() {
    Single<Workers>().waitForDone();
}

namespace detail {

void StartWorker(std::function<void()> work, int priority) {
    Single<Workers>().start(std::move(work), priority);
}

void CallOnMain(std::function<void()> call) {
    QMetaObject::invokeMethod(QCoreApplication::instance(), std::move(call), Qt::QueuedConnection);
}

}  // namespace detail

}  // namespace engine

#include "Worker.moc"
