#pragma once
#include <vector>

#include "engine/core/Events.h"
#include "engine/core/Signal.h"

namespace data {
struct TEnterprise;
struct TProduct;
struct TProductSupplier;
}  // namespace data
namespace records {
struct ApplyBoard;
struct DazIdeProduct;
struct OrderData;
struct StoneCollectRequestData;
}  // namespace records

// Signals and events of stones, brands and the slab catalogue.
namespace models {

// Stones
struct StoneProductDetailSignal2Cmd : engine::Signal<data::TProduct> {};
struct StoneSmallDetailSignal2Cmd : engine::Signal<records::ApplyBoard> {};
struct StoneSupplierDetailSignal2Cmd : engine::Signal<data::TProductSupplier> {};
struct StoneCollectSignal2Cmd : engine::Signal<records::StoneCollectRequestData> {};
struct StoneCollectSignal2UI : engine::Signal<QString, int> {};
struct StoneOrderSignal2UI : engine::Signal<QString, int> {};
struct StoneOrderListSignal2UI : engine::Signal<std::vector<records::OrderData>> {};
struct DownloadCenterSignal2Cmd : engine::Signal<int> {};  // the tab: 1 all stones, 2 brands
struct DeleteCenterSignal2Cmd : engine::Signal<int> {};    // likewise

inline constexpr engine::Event<data::TProduct> OpenProductDetail{"open product detail"};
inline constexpr engine::Event<data::TProduct> ShareProductDetail{"share product detail"};
inline constexpr engine::Event<records::StoneCollectRequestData> ProductCollection{"product collection"};
inline constexpr engine::Event<QString, int> ProductCollectionResponse{"product collection response"};  // id, collected
inline constexpr engine::Event<QString, int> ProductOrderResponse{"product order response"};  // id, until when
inline constexpr engine::Event<data::TProductSupplier> SupplierOpenDetail{"Supplier open detail"};
inline constexpr engine::Event<records::ApplyBoard> ShowProductHot{"show product hot"};  // a stone in the open room
inline constexpr engine::Event<> DownloadedStonesChanged{"Downloaded stones changed"};

// Brands
struct EnterpriseDetailSignal2Cmd : engine::Signal<data::TEnterprise> {};
struct EnterpriseProductDownloadSignal2Cmd : engine::Signal<data::TEnterprise> {};
struct EnterpriseUnlockShowSignal2Cmd : engine::Signal<data::TEnterprise, engine::Event<data::TEnterprise>> {};
struct EnterpriseUnlockSignal2UI : engine::Signal<bool, QString> {};
struct EnterpriseDeleteFinishSignal2UI : engine::Signal<data::TEnterprise> {};

inline constexpr engine::Event<data::TEnterprise> EnterpriseOpenDetail{"Enterprise open detail"};
inline constexpr engine::Event<data::TEnterprise> EnterpriseOpenProductDownload{"Enterprise open product download"};
inline constexpr engine::Event<data::TEnterprise> EnterpriseDownloadAllRequest{"Enterprise Download all request"};
inline constexpr engine::Event<data::TEnterprise> EnterpriseDeleteAllRequest{"Enterprise Delete all request"};
// Asks the user for the password of a locked brand. If it is right, the event in the second value is sent: it starts
// what the user wanted to do.
inline constexpr engine::Event<data::TEnterprise, engine::Event<data::TEnterprise>> EnterpriseUnlockResquest{
    "Enterprise unlock resquest"};
inline constexpr engine::Event<QString> EnterpriseUnlockResponse{"Enterprise unlock response"};  // id

// The slab catalogue
struct DazIdeAllDataSiganal2Cmd : engine::Signal<> {};
struct DazIdeQuickFilterListSignal2Cmd : engine::Signal<> {};
struct DazIdeDetailPagesSignal2Cmd : engine::Signal<QString> {};
struct DazIdeSearchForSignal2Cmd : engine::Signal<QString> {};

inline constexpr engine::Event<QString> ZozUdiOpenDetailPages{"Zoz Udi Open Detail Pages"};  // id
inline constexpr engine::Event<records::DazIdeProduct> OpenWordStoneDetailPages{"Open WordStone DetailPages"};
inline constexpr engine::Event<> ZozUdiSearchKey{"Zoz Udi SearchKey"};

}  // namespace models
