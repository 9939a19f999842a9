#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "net/DownloadTasks.h"

namespace tools {

// Which schemes a page lists: the kind as a models::PaveType, and a style.
struct PaveFilterOption {
    QString type = QStringLiteral("1"), style = QStringLiteral("1");
};
using Schemes = std::vector<models::ProcessProduct>;

struct ProcessProductFilterSignal2Cmd : engine::Signal<PaveFilterOption> {};
struct PaveListRefreshViewSignal : engine::Signal<Schemes> {};  // its answer

class ProcessProductFilterCmd : public engine::Command {
    Q_OBJECT
    void Execute() override;
};

QString KindOf(const models::ProcessProduct& scheme);  // "魔方", "拼花" or "波打线"
inline bool IsBorder(const models::ProcessProduct& scheme) {
    return scheme._paveType == models::PaveType::WAVE_GUIDE;
}

void OpenScheme(const models::ProcessProduct& scheme);  // in its editor, over the list
// By itself: nothing is told when it fails.
void DownloadScheme(const models::ProcessProduct& scheme, bool byItself = false);
engine::Async<bool> FetchScheme(QObject* owner, const models::ProcessProduct& scheme);  // whether it has come
net::DownloadType TypeOf(const models::ProcessProduct& scheme);  // of its package: rooms and stones have the same ids
bool IsOnItsWay(const models::ProcessProduct& scheme);
// Its package leaves the device; both change the entry of the list, too.
void DeletePackage(models::ProcessProduct& scheme, bool keepsPin);
void PinScheme(models::ProcessProduct& scheme);  // to the top, or no longer

}  // namespace tools
