#pragma once
#include "data/OwnProduct.h"
#include "engine/core/Inject.h"
#include "models/AddProducts.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "records/StoneAddData.h"

// Photos of the device's album become products of the user's own.
namespace cloud {

using data::Saved, data::SavePhoto, data::TCustomizeProduct;
using Products = std::vector<TCustomizeProduct>;

struct CustomizeStoneAddSignal2Cmd : engine::Signal<Products> {};  // their files are there, their rows are not yet
struct CustomizeStoneAddSignal2UI : engine::Signal<> {};
struct CustomizeStonePhotoSignal2Cmd : engine::Signal<records::StoneAddData> {};

constexpr int kMostPhotos = 6;  // at a time
std::vector<records::CustType> ProductTypes();
int NextNumber();  // of a product that is named 产品1, 产品2 …

// Lets the user pick photos, and say what each shows.
class CustomStoneAddOpenCmd : public engine::Command {
    void Execute() override;
    engine::Task PickPhotos();
    engine::Task Mirror();
    engine::Inject<models::IUserModel> _user;
};

// Makes a product of a photo that lies in the folder of the pick: its folder with the photo as it is and a small
// picture.
class CustomStonePhotoCmd : public engine::TaskCommand {
 public:
    static bool IsRunning() { return _running > 0; }

 private:
    engine::Task Run() override;
    static inline int _running = 0;
    engine::Inject<models::IUserModel> _user;
};
void AddPhoto(const records::StoneAddData& photo);

// Stores products for the signed-in account, backs them up if the user wants that, and tells the pages.
class CustomStoneAddCmd : public engine::TaskCommand {
    engine::Task Run() override;
    bool Store(const TCustomizeProduct& product);
    void Tell();
    engine::Inject<models::IUserModel> _user;
};

}  // namespace cloud
