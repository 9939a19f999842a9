#pragma once
#include "data/NewPackages.h"
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "data/UserRows.h"

namespace net {

enum class DownloadType { None, Scene, Product, Pave, Ar, EnterpriseProduct, CustomStone, WaveGuide };
// A stone is the same from whichever catalogue.
inline DownloadType KindOf(DownloadType type) {
    return type == DownloadType::EnterpriseProduct ? DownloadType::Product : type;
}
enum class DownloadStatus { Wait, Downloading, Pause };

// A package to fetch: a zip archive that is unpacked into a folder of its own. Hand it to one of the queues
// (Downloaders.h), which keeps the status and the lengths up to date.
class IDownloadTask {
 public:
    virtual ~IDownloadTask() = default;

    const QString ID;
    const DownloadType Type;
    const QString Url;        // empty when the row names no package
    const QString LocalPath;  // empty when the id is no name for a folder
    const QString Owner;      // the account that it was made for; empty when anybody may have it
    DownloadStatus Status = DownloadStatus::Wait;
    qint64 DownloadLength = 0;
    qint64 TotalLength = 1;
    int Tries = 0;          // that have failed
    bool ByItself = false;  // the user has not asked for it, and hears nothing when it fails

    // Called once when the task has ended. A failed download changes no row.
    virtual void OnDownLoadResult(bool success) = 0;
    // Whether the device has it now; `arrived` tells only of this package.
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

// A product of a brand, from the brand's own catalogue; only for signed-in users.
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

// A newer package for what is on the device: it is unpacked beside the old one and takes its place when it is complete.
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
