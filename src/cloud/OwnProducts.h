#pragma once
#include "data/UserRows.h"
#include "engine/core/Inject.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "records/CustType.h"
#include "records/StoneAddData.h"

// Photos of the device's album become products of the user's own.
namespace cloud {

using data::TCustomizeProduct;
using Products = std::vector<TCustomizeProduct>;

struct CustomizeStoneAddSignal2Cmd : engine::Signal<Products> {};  // their files are there, their rows are not yet
struct CustomizeStoneAddSignal2UI : engine::Signal<> {};
struct CustomizeStonePhotosSignal2Cmd : engine::Signal<std::vector<records::StoneAddData>> {};

constexpr int kMostPhotos = 6;  // at a time
std::vector<records::CustType> ProductTypes();

// Makes a product of each photo: its folder with the photo as it is and a small picture. Photos that cannot be read are
// left out.
class CustomStoneAddOpenCmd : public engine::Command {
 public:
    // Lets the user pick; the answer comes with what the user says of each photo. With the second signal it is there.
    void Execute() override;
    // That answer. The photos lie in the folder of the pick.
    engine::Task Add(std::vector<records::StoneAddData> photos);

 private:
    engine::Task PickPhotos();
    engine::Task Mirror();
    static inline int _adding = 0;  // such answers whose photos are still needed
    engine::Inject<models::IUserModel> _user;
};

// The files of one product; safe on any thread. All of them are there, or none.
enum class Saved { No, NoPicture, Yes };
Saved SavePhoto(const TCustomizeProduct& product, const QString& photo);

// Stores products for the signed-in account, backs them up if the user wants that, and tells the pages.
class CustomStoneAddCmd : public engine::Command {
    void Execute() override { Hold(Run()); }
    engine::Task Run();
    bool Store(const TCustomizeProduct& product);
    void Tell();
    engine::Inject<models::IUserModel> _user;
};

}  // namespace cloud
