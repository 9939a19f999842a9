#pragma once
#include "cloud/Backup.h"
#include "engine/ui/Button.h"

namespace cloud {

// What the menus of the cloud offer.
enum class ECloudItem { Stone = 1, Scene, Backups, Download, AddStone };

// The account's cloud storage on a page: how full it is, and the buttons that back up all products or bring them back.
class Transfers : public QObject {
    Q_OBJECT
 public:
    explicit Transfers(engine::Mediator* page) : QObject(page) {}
    // Each pressed button is counted.
    void Serve(engine::UIButton* storage, engine::UIButton* backup, engine::UIButton* restore,
               std::function<void(ECloudItem)> count);
    // How to get more room; customer service sees to it.
    static void ShowCapacity();

 private:
    void Refresh();
    engine::Task RefreshForAWhile();
    void ShowStorage();
    void ShowStatus(int up, int down);
    bool MayTransfer();
    void BackUpAll();
    void RestoreAll();

    engine::Inject<models::IUserModel> _user;
    engine::UIButton *_storage = nullptr, *_backup = nullptr, *_restore = nullptr;
    std::function<void(ECloudItem)> _count;
    engine::Task _refreshing;
    bool _isBackupWanted = false, _isRestoreWanted = false;  // by a tap: a failure is told once
};

}  // namespace cloud
