#include "net/Register.h"

#include "data/PackageQueue.h"
#include "engine/core/Inject.h"
#include "net/Downloaders.h"

namespace net {

namespace {

class PackageQueue : public data::IPackageQueue {
    void Queue(const data::TScene& scene) override {
        SceneDownloader::Instance().AddDownloadTask(std::make_shared<SceneDownloadTask>(scene));
    }
    void Queue(const data::TArTemplate& ar) override {
        ResDownloader::Instance().AddDownloadTask(std::make_shared<ArDownloadTask>(ar));
    }
};

}  // namespace

void Register(engine::Context& context) {
    context.BindSingleton<data::IPackageQueue, PackageQueue>();
}

}  // namespace net
