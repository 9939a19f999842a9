#pragma once
#include "data/OwnProduct.h"
#include "engine/core/Inject.h"
#include "models/AddProducts.h"
#include "models/UserModel.h"
#include "records/StoneAddData.h"

// Makes the user's own products of photos in the device's album.
namespace cloud {

using data::Saved, data::SavePhoto, data::TCustomizeProduct;
using Products = std::vector<TCustomizeProduct>;

struct CustomizeStoneAddSignal2Cmd : engine::Signal<Products> {};  // the products have their files, but no rows yet
struct CustomizeStoneAddSignal2UI : engine::Signal<> {};
struct CustomizeStonePhotoSignal2Cmd : engine::Signal<records::StoneAddData> {};

constexpr int kMostPhotos = 6;  // at a time
std::vector<records::CustType> ProductTypes();
int NextNumber();  // for the name of the next product: 产品1, 产品2 …

// Lets the user pick photos and describe each of them.
class CustomStoneAddOpenCmd : public engine::Command {
    void Execute() override;
    engine::Task PickPhotos();
    engine::Task Mirror();
    engine::Inject<models::IUserModel> _user;
};

// Makes a product of a photo that the user has picked: a folder with the photo itself and a small picture.
class CustomStonePhotoCmd : public engine::TaskCommand {
 public:
    static bool IsRunning() { return _running > 0; }

 private:
    engine::Task Run() override;
    static inline int _running = 0;
    engine::Inject<models::IUserModel> _user;
};
void AddPhoto(const records::StoneAddData& photo);

// Stores products for the signed-in account, backs them up if the user wants that, and informs the pages.
class CustomStoneAddCmd : public engine::TaskCommand {
    engine::Task Run() override;
    bool Store(const TCustomizeProduct& product);
    void Tell();
    engine::Inject<models::IUserModel> _user;
};

}  // namespace cloud
