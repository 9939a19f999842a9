/*
 * Declares the one implementation of IUserModel that the account commands work with. The fields
 * for contacts, timestamps and the waiting share are inherited, so the class adds no state of its
 * own. Calls that return Async finish later; the others answer at once from settings, memory or
 * the local database.
 */
#pragma once
#include "models/UserModel.h"

namespace account {

class UserModel : public models::IUserModel {
 public:
    records::UserInfo LocalUserInfo() const override;
    void SetLocalUserInfo(const records::UserInfo& user) override;

    bool CheckPower(records::EPowerType level, records::ELoginMessage message) override;
    // True means that the caller may share now. After false, the model keeps the origin and data
    // until the user's details are complete.
    bool CheckShareInfo(records::EShareOrgin origin, std::any data) override;
    engine::Async<bool> Clear() override;
    void ForgetAuthor() override;

    QString CadSendEmail() const override;
    void SetCadSendEmail(const QString& email) override;

    // Changes only the list in memory; nothing is sent to the server.
    void SetShareConact(const QString& id, const records::Contact& contact) override;
    std::optional<records::Contact> GetShareContact(const QString& id) const override;
    engine::Async<std::optional<QString>> FindShareContact(const records::Contact& contact) override;

    std::vector<data::TNotify> GetNotifyList() override;
    engine::Async<QStringList> GetShareCaseList(int type) override;
    std::optional<data::TSceneShareCase> GetOriginalShareCase(const QString& sceneId) override;
    std::optional<data::TSceneShareCase> GetSavedShareCase(const QString& savedId) override;
    void SetSceneShareCaseTemplateId(const QString& id, const QString& templateId) override;
    // An empty list is allowed and does nothing.
    void DeleteShareCase(const std::vector<data::TSceneShareCase>& cases) override;
    std::vector<data::TShare> GetShareLogList(int type) override;
    void DeleteShareLog(const data::TShare& share) override;

    std::optional<data::TCustomizeProduct> GetCustomizeProduct(const QString& id) override;
    std::vector<data::TCustomizeProduct> GetCustomizeProductAllList() override;
    std::vector<data::TCustomizeProduct> GetCustomizeProductLocalAllList() override;
    std::vector<data::TCustomizeProduct> GetCustomizeProductLocalList() override;
    std::vector<data::TCustomizeProduct> GetCustomizeProductCloudList() override;
    void DeleteCustomizeProduct(const data::TCustomizeProduct& product, bool all) override;

    std::vector<data::TCommonFile> GetCommonFileList(const QString& key) override;
    QString GetCommonFileUrl(const QString& key) override;

 private:
    // Keeps the condition on the owner in one place, so that no product list can show another
    // account's products.
    std::vector<data::TCustomizeProduct> OwnProducts(const char* rest);
};

}  // namespace account
