#pragma once
#include "data/OwnProduct.h"
#include "data/ProductRows.h"
#include "engine/core/Task.h"
#include "engine/scene/Texture.h"
#include "records/ApplyBoard.h"
#include "records/SceneProduct.h"

// Products as the workspace offers them, made of the rows that describe them, and boards made of products.
namespace scene {

records::SceneProduct ProductOf(const data::TProduct& row);
records::SceneProduct ProductOf(const data::TCustomizeProduct& row);
// The product of which a board was made.
records::SceneProduct ProductOf(const records::ApplyBoard& board);
// One picture of a product; `category_id` is the product's.
records::SceneProduct ProductOf(const data::TProductMaterial& row, records::BoardOrigin origin);
template <class Row, class... More>
std::vector<records::SceneProduct> ProductsOf(const std::vector<Row>& rows, More... more) {
    std::vector<records::SceneProduct> products;
    products.reserve(rows.size());
    for (const Row& row : rows) products.push_back(ProductOf(row, more...));
    return products;
}

// The folder of its files, without a slash at the end; empty for an id that is no file name.
QString SceneProductPath(const records::SceneProduct& product);

// Its picture as it lies on this device, read on a worker; null when it is gone.
engine::Async<engine::TexturePtr> GetScenePrductMaterialTexture(const records::SceneProduct& product);
engine::Async<engine::TexturePtr> GetScenePrductThumbTexture(const records::SceneProduct& product);  // the small one
// False when it has gone since the library showed the stone; the user hears of it.
bool CheckPicture(const records::SceneProduct& product);

// Laid in that scheme, or in the one that suits the product.
records::ApplyBoard BoardOf(const records::SceneProduct& product, std::optional<records::SchemeType> scheme = {});

using data::CreateCustomizeProduct;

struct CustomizePictures {
    engine::TexturePtr picture;                   // as it is laid
    int thumb = 256;                              // the small one fits into a square of that size
    QMap<QString, engine::TexturePtr> more = {};  // beside them as JPEG, by file name
};
// Keeps all of it, for the account that is signed in, or nothing; false then. AddCustomizeProductSignal tells of the
// products that lists show (`property` 0).
//
//     data::TCustomizeProduct product = CreateCustomizeProduct();
//     product.name = …;
//     const auto saving = SaveCustomizeProduct(product, {picture});
//     if (!co_await saving) …
engine::Async<bool> SaveCustomizeProduct(data::TCustomizeProduct product, CustomizePictures pictures);

// Pins one of the user's own products to the top of their lists, or takes it down again.
void TopStoneTime(records::SceneProduct& product);

}  // namespace scene
