#pragma once
#include "data/NewPackages.h"
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "data/UserRows.h"

namespace net {

enum class DownloadType { None, Scene, Product, Pave, Ar, EnterpriseProduct, CustomStone, WaveGuide };
// The same kind for a stone from its brand's catalogue as for one from the general catalogue.
inline DownloadType KindOf(DownloadType type) {
    return type == DownloadType::EnterpriseProduct ? DownloadType::Product : type;
}
enum class DownloadStatus { Wait, Downloading, Pause };

// A package to fetch: a zip archive that is unpacked into its own folder. Give it to one of the queues (Downloaders.h),
// which updates the status and the lengths.
class IDownloadTask {
 public:
    virtual ~IDownloadTask() = default;

    const QString ID;
    const DownloadType Type;
    const QString Url;        // empty when the row has no package
    const QString LocalPath;  // empty when the id cannot be used as the name of a folder
    const QString Owner;      // the account for which it was made; empty when everybody may have it
    DownloadStatus Status = DownloadStatus::Wait;
    qint64 DownloadLength = 0;
    qint64 TotalLength = 1;
    int Tries = 0;          // failed tries
    bool ByItself = false;  // the user has not asked for it, and is not told when it fails

    // Called once when the task has ended. A failed download changes no row.
    virtual void OnDownLoadResult(bool success) = 0;
    // Whether the device has the thing now. `arrived`: whether this package has arrived.
    virtual bool IsHere(bool arrived) const { return arrived; }

 protected:
    IDownloadTask(const QString& id, DownloadType type, const QString& url, const QString& folder,
                  const QString& owner = {});
};

class SceneDownloadTask : public IDownloadTask {
 public:
    explicit SceneDownloadTask(const data::TScene& scene);
    explicit SceneDownloadTask(const QString& sceneId);
    void OnDownLoadResult(bool success) override;
};

class ProductDownloadTask : public IDownloadTask {
 public:
    explicit ProductDownloadTask(const data::TProduct& product);
    void OnDownLoadResult(bool success) override;
};

// A stone from the catalogue of its brand; only for signed-in users.
class EnterpriseProductDownloadTask : public IDownloadTask {
 public:
    explicit EnterpriseProductDownloadTask(const data::TProduct& product);
    void OnDownLoadResult(bool success) override;
};

class CustomStoneDownloadTask : public IDownloadTask {
 public:
    explicit CustomStoneDownloadTask(const data::TCustomizeProduct& product);
    void OnDownLoadResult(bool success) override;

 private:
    const QString _category;
};

class ArDownloadTask : public IDownloadTask {
 public:
    explicit ArDownloadTask(const data::TArTemplate& ar);
    void OnDownLoadResult(bool success) override;
};

// A newer package for something on the device. It is unpacked beside the old one, and replaces it when it is complete.
class NewPackageTask : public IDownloadTask {
 public:
    NewPackageTask(const data::TNewPackage& package, std::unique_ptr<IDownloadTask> task);
    void OnDownLoadResult(bool success) override;
    bool IsHere(bool) const override { return _package.IsOnDevice(); }

 private:
    const data::TNewPackage _package;
    const std::unique_ptr<IDownloadTask> _task;
};

class PaveDownloadTask : public IDownloadTask {
 public:
    explicit PaveDownloadTask(const data::TPave& pave);
    void OnDownLoadResult(bool success) override;
};

class WaveGuideDownloadTask : public IDownloadTask {
 public:
    explicit WaveGuideDownloadTask(const data::TWaveGuide& waveGuide);
    void OnDownLoadResult(bool success) override;
};

}  // namespace net
