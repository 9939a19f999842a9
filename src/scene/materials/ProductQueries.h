#pragma once
#include "scene/core/Scene3dModel.h"

// Finds the stones that the tabs of the library ask for. The answer goes to the tab that is open. A question that
// cannot be answered, such as a search for blanks, changes nothing.
namespace scene {

enum class GridViewLayoutType { Default = 2, ShanShuiHua = 3 };  // the second is for landscape paintings

// The choices in the drop-downs of a tab. An empty one restricts nothing.
struct ProductFilter {
    std::optional<ui::DropOption> type, color;
};

struct SceneProducListRefreshViewSignal : engine::Signal<IScene3dModel::Found, GridViewLayoutType> {};

struct CommonProductFilterSignal2Cmd : engine::Signal<ProductFilter> {};
struct CommonProductSearchSignal2Cmd : engine::Signal<QString> {};
struct CustomProductFilterSignal2Cmd : engine::Signal<ProductFilter> {};
struct CustomProductSearchSignal2Cmd : engine::Signal<QString> {};
struct EnterpriseProductFilterSignal2Cmd : engine::Signal<QString, ProductFilter> {};  // for the brand with this id
struct EnterpriseProductSearchSignal2Cmd : engine::Signal<QString> {};

void BindProductQueries(engine::Context& context);

}  // namespace scene
