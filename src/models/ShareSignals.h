#pragma once
#include <vector>

#include "engine/core/Events.h"
#include "engine/core/Signal.h"

namespace data {
struct TProduct;
struct TSceneShareCase;
struct TShare;
}  // namespace data
namespace records {
struct ShareSmallToolData;
}

// Signals and events of sharing, and of the records of what was shared.
namespace models {

struct ShowShareProductSignal2Cmd : engine::Signal<data::TProduct> {};
struct ShowShareSceneSignal2Cmd : engine::Signal<std::vector<data::TSceneShareCase>> {};
struct ShowShareSmallToolSignal2Cmd : engine::Signal<records::ShareSmallToolData> {};
struct ShareCaseBatchDeleteSignal2Cmd : engine::Signal<std::vector<data::TSceneShareCase>> {};
struct ShareLogDeleteSignal2Cmd : engine::Signal<data::TShare> {};
struct SaveShareLogqrSignal2Cmd : engine::Signal<data::TShare> {};
struct UpdatShareInfoSignal2UI : engine::Signal<> {};

inline constexpr engine::Event<data::TSceneShareCase> OpenSceneShareCase{"open scene share case"};
inline constexpr engine::Event<data::TSceneShareCase> ShareSceneShareCase{"share scene share case"};
inline constexpr engine::Event<data::TSceneShareCase> DeleteSceneShareCase{"delete scene share case"};
inline constexpr engine::Event<data::TShare> DeleteSceneShareLog{"delete scene share log"};
inline constexpr engine::Event<data::TShare> SaveShareLogQr{"save share log qr"};

}  // namespace models
