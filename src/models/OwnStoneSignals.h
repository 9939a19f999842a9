#pragma once
#include <memory>

#include "engine/core/Events.h"
#include "engine/core/Signal.h"

namespace data {
struct TCustomizeProduct;
}
namespace net {
enum class EUploadType;
struct ResponseBase;
}  // namespace net

// Signals and events of the stones that users make themselves.
namespace models {

struct AddCustomizeProductSignal : engine::Signal<data::TCustomizeProduct> {};  // sent when a product was saved
struct CustomizeStoneAddOpenSignal2Cmd : engine::Signal<int> {};                // PictureSource, models/AddProducts.h
struct CustomizeStoneUploadSignal2Cmd : engine::Signal<int> {};                 // PictureSource
struct CustomizeStoneDownloadSignal2Cmd : engine::Signal<> {};
struct CustomizeStoneDeleteSelecetSignal2UI : engine::Signal<data::TCustomizeProduct> {};
struct ResUploadResultSignal2UI : engine::Signal<net::EUploadType, QString, std::shared_ptr<const net::ResponseBase>> {
};

inline constexpr engine::Event<data::TCustomizeProduct> DeleteCutomeStone{"delete cutome stone"};
inline constexpr engine::Event<QString> CameraPhoto{"Camera Photo"};

}  // namespace models
