#pragma once
#include <any>

#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/UserRows.h"
#include "engine/core/Task.h"
#include "engine/platform/Preference.h"
#include "records/Account.h"
#include "records/Pages.h"
#include "records/UserInfo.h"

namespace models {

using engine::Preference;
using records::Contact, records::ELoginMessage, records::EPowerType, records::EShareOrgin;

// The user: who is signed in, the settings that follow the user, and the rows that are the user's own.
//
//     engine::Inject<models::IUserModel> _user;
//     if (!_user->CheckPower(EPowerType::Register, ELoginMessage::Scene)) return;
class IUserModel {
 public:
    virtual ~IUserModel() = default;

    // Reads the record anew each time. To change it, read it, change it and write it back.
    virtual records::UserInfo LocalUserInfo() const = 0;
    virtual void SetLocalUserInfo(const records::UserInfo& user) = 0;

    // False when the user has to sign in first; the user is asked to, and starts the action again afterwards.
    virtual bool CheckPower(EPowerType level, ELoginMessage message = ELoginMessage::Normal) = 0;
    // False when the company's address or its contact is missing: the form for them opens, and then the share goes on.
    virtual bool CheckShareInfo(EShareOrgin origin, std::any data) = 0;
    // Forgets what the server told about the account: notices, contacts, records of shares and, on a worker,
    // favourites.
    virtual engine::Async<bool> Clear() = 0;
    // Called when somebody else works here from now on (util::Author()). Also deletes what only this device has of the
    // last user, such as the searches.
    virtual void ForgetAuthor() = 0;

    // Kept on the device:  if (_user->AutoCloud() == 1) …;  _user->AutoCloud = 0;
    const Preference<records::VersionInfo> ServerVersionInfo{"server_version_info"};
    const Preference<records::CloudStorage> ServerCloudStorage{"server_cloud_storage"};
    const Preference<int> ShowSupplier{"show_supplier", 1};
    const Preference<int> AutoCloud{"auto_cloud", 1};  // 1: new stones of the user are backed up by themselves
    const Preference<int> NotifyTimestamp{"notify_time_stamp"};
    const Preference<int> NotifyHasNew{"notify_has_new"};
    const Preference<int> ShareTimestamp{"share_time_stamp"};
    const Preference<int> SceneGuide{"Scene_Guide"};  // step of the scene tutorial
    virtual QString CadSendEmail() const = 0;         // the account's address, until another one is set
    virtual void SetCadSendEmail(const QString& email) = 0;

    // Values that pages leave for each other; forgotten at the end of the run.
    ELoginMessage LoginMessage = ELoginMessage::Normal;  // the message that the next sign-in page shows
    QString TempAccount;                                 // the number typed on a sign-in page
    records::MainMenuType CurMenu = records::MainMenuType::HOME;
    std::vector<Contact> ShareContacts;
    bool HasShareContacts = false;  // false until the server has sent them: the list may just be unknown
    EShareOrgin ShareOrgin =
        EShareOrgin::SceneOriginal;  // the share that waits for the company's address, and its payload
    std::any ShareData;
    int CustomePictureSource = 0;  // the PictureSource of the present batch of the user's own stones
    std::vector<data::TCustomizeProduct> CustomeUploadList;  // those of the batch that are still uploading

    // Contacts: "0" adds one; a contact that comes back with the id "0" was deleted.
    virtual void SetShareConact(const QString& id, const Contact& contact) = 0;
    virtual std::optional<Contact> GetShareContact(const QString& id) const = 0;
    // Asks the server, once, for the id of a new contact for which no answer came: it may be there all the same. Empty
    // when it is not there, none when the server says nothing.
    virtual engine::Async<std::optional<QString>> FindShareContact(const Contact& contact) = 0;

    // Rows of the signed-in account. A failure is logged and gives nothing.
    virtual std::vector<data::TNotify> GetNotifyList() = 0;
    virtual engine::Async<QStringList> GetShareCaseList(int type) = 0;  // ids by a worker, newest first
    virtual std::optional<data::TSceneShareCase> GetOriginalShareCase(const QString& sceneId) = 0;
    virtual std::optional<data::TSceneShareCase> GetSavedShareCase(const QString& savedId) = 0;
    virtual void SetSceneShareCaseTemplateId(const QString& id, const QString& templateId) = 0;
    virtual void DeleteShareCase(const std::vector<data::TSceneShareCase>& cases) = 0;  // with their files
    virtual std::vector<data::TShare> GetShareLogList(int type) = 0;                    // newest first
    virtual void DeleteShareLog(const data::TShare& share) = 0;

    virtual std::optional<data::TCustomizeProduct> GetCustomizeProduct(const QString& id) = 0;  // on this device
    virtual std::vector<data::TCustomizeProduct> GetCustomizeProductAllList() = 0;
    virtual std::vector<data::TCustomizeProduct>
    GetCustomizeProductLocalAllList() = 0;  // products on this device, pinned ones first
    virtual std::vector<data::TCustomizeProduct> GetCustomizeProductLocalList() = 0;  // products that are not backed up
    // Products that are only in the cloud.
    virtual std::vector<data::TCustomizeProduct> GetCustomizeProductCloudList() = 0;
    // Deletes the product's files; with `all` also its row, else it stays listed as a product in the cloud.
    virtual void DeleteCustomizeProduct(const data::TCustomizeProduct& product, bool all) = 0;

    // Pictures and films that the server chooses, by key; empty for an unknown one.
    virtual std::vector<data::TCommonFile> GetCommonFileList(const QString& key) = 0;
    virtual QString GetCommonFileUrl(const QString& key) = 0;
};

}  // namespace models
