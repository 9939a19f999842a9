#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "net/DownloadTasks.h"

namespace tools {

// Selects the schemes that a page lists: by their kind (a models::PaveType) and by their style.
struct PaveFilterOption {
    QString type = QStringLiteral("1"), style = QStringLiteral("1");
};
using Schemes = std::vector<models::ProcessProduct>;

struct ProcessProductFilterSignal2Cmd : engine::Signal<PaveFilterOption> {};
struct PaveListRefreshViewSignal : engine::Signal<Schemes> {};  // answers with the list

class ProcessProductFilterCmd : public engine::Command {
    Q_OBJECT
    void Execute() override;
};

QString KindOf(const models::ProcessProduct& scheme);  // "魔方", "拼花" or "波打线"
inline bool IsBorder(const models::ProcessProduct& scheme) {
    return scheme._paveType == models::PaveType::WAVE_GUIDE;
}

void OpenScheme(const models::ProcessProduct& scheme);  // opens the editor, which covers the list
// `byItself`: the user has not asked for it, and is not told when it fails.
void DownloadScheme(const models::ProcessProduct& scheme, bool byItself = false);
// True when the package has arrived.
engine::Async<bool> FetchScheme(QObject* owner, const models::ProcessProduct& scheme);
// Kind of its package; needed as rooms and stones may have the same ids.
net::DownloadType TypeOf(const models::ProcessProduct& scheme);
bool IsOnItsWay(const models::ProcessProduct& scheme);
// Deletes the package from the device. This function and PinScheme also change the given entry of the list.
void DeletePackage(models::ProcessProduct& scheme, bool keepsPin);
void PinScheme(models::ProcessProduct& scheme);  // or unpins it

}  // namespace tools
