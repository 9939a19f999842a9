#pragma once
#include "cloud/Backup.h"
#include "engine/ui/Button.h"

namespace cloud {

// The entries in the menus of the cloud.
enum class ECloudItem { Stone = 1, Scene, Backups, Download, AddStone };

// Shows the account's cloud storage on a page: how full it is, and the buttons that back up or restore all products.
class Transfers : public QObject {
    Q_OBJECT
 public:
    explicit Transfers(engine::Mediator* page) : QObject(page) {}
    // `count` is called for each pressed button.
    void Serve(engine::UIButton* storage, engine::UIButton* backup, engine::UIButton* restore,
               std::function<void(ECloudItem)> count);
    // Tells how to get more space; customer service arranges it.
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
    // The user has pressed the button: he is told of a failure once.
    bool _isBackupWanted = false, _isRestoreWanted = false;
};

}  // namespace cloud
