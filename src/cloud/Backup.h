#pragma once
#include <span>

#include "cloud/OwnProducts.h"
#include "models/CutomStoneUploadResponse.h"
#include "models/OwnStoneSignals.h"
#include "net/Http.h"
#include "net/ResUploader.h"

// The user's own products in the account's cloud storage.
namespace cloud {

struct CutomStoneUploadData {
    QString id;
    std::optional<QString> name, category;
    QString thumb, material_map;
    int width = 0, height = 0, created_at = 0;
    QByteArray file_zip;
};
BOOST_DESCRIBE_STRUCT(CutomStoneUploadData, (),
                      (id, name, category, thumb, material_map, width, height, created_at, file_zip))
struct CutomStoneUploadRequest
    : net::PostRequest<"ThirdPrivate/storagecustprodupload", CutomStoneUploadData, models::CutomStoneUploadResponse> {};

// The upload of one product. It is only sent to the account that it belongs to.
class CutomStoneUploadTask : public net::IUploadTask {
 public:
    explicit CutomStoneUploadTask(const TCustomizeProduct& product) : _product(product) {}
    QString Id() const override { return _product.id; }
    net::EUploadType UploadType() const override { return net::EUploadType::Stone; }
    engine::Async<net::UploadReply> Request(OnProgress onProgress) override;

 private:
    const TCustomizeProduct _product;
};
// Queues the uploads of these products, after finding out how much space the cloud has for them.
engine::Task BackUp(QObject* owner, Products products);

// Backs up all products that are only on this device.
class CustomStoneUploadCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _user;
};

struct CloudProducts {
    std::vector<TCustomizeProduct> list;
    std::optional<records::CloudStorage> storage_info;
};
BOOST_DESCRIBE_STRUCT(CloudProducts, (), (list, storage_info))
using CutomStoneListResponse = net::Reply<std::optional<CloudProducts>>;
struct CutomStoneListRequest
    : net::PostRequest<"ThirdPrivate/storagecustprodgets", net::RequestDataBase, CutomStoneListResponse> {};
// Asks for the list of products in the account's cloud. When the answer comes, IUserModel::ServerCloudStorage is
// already up to date. By default, the question is repeated until the server answers.
engine::Async<CutomStoneListResponse> AskCloud(net::Way way = net::Way::Beside);

// Runs after signing in. Adds the products in the cloud to the lists here and fetches them, and backs up those that
// have never been in the cloud. Does not delete anything on this device.
class CustomStoneListCmd : public engine::TaskCommand {
    engine::Task Run() override;
    void Merge(std::span<TCustomizeProduct> products, const QString& owner);
    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::CustomizeStoneDownloadSignal2Cmd> _restore;
    engine::Inject<models::CustomizeStoneUploadSignal2Cmd> _backup;
};

// Fetches all products that are only in the cloud.
class CustomStoneDownloadCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _user;
};

struct CustomStoneDeleteData {
    QString id;
};
BOOST_DESCRIBE_STRUCT(CustomStoneDeleteData, (), (id))
struct CustomStoneDeleteRequest
    : net::PostRequest<"ThirdPrivate/storagecustproddelete", CustomStoneDeleteData, models::CutomStoneUploadResponse> {
};
// Tells the signals below what to delete: a product on this device, only its files, or the product here and in the
// cloud. The second signal deletes several products, always with SeveralEverywhere.
enum DeleteMode { Here = 1, FilesHere, Everywhere, SeveralEverywhere };
struct CustomizeStoneDeleteSignal2Cmd : engine::Signal<TCustomizeProduct, int> {};
struct CustomizeMultipleStoneDeleteSognal12Cmd : engine::Signal<Products, int> {};
struct CustomizeStoneDeleteSignal2UI : engine::Signal<> {};

class CustomStoneDeleteCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Task DeleteInCloud(Products products, util::Session session);
    engine::Inject<models::IUserModel> _user;
};

void BindBackup(engine::Context& context);

}  // namespace cloud
