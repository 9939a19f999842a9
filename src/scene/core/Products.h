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
// The entry for one picture of a product. The row's `category_id` must be that of the product.
records::SceneProduct ProductOf(const data::TProductMaterial& row, records::BoardOrigin origin);
template <class Row, class... More>
std::vector<records::SceneProduct> ProductsOf(const std::vector<Row>& rows, More... more) {
    std::vector<records::SceneProduct> products;
    products.reserve(rows.size());
    for (const Row& row : rows) products.push_back(ProductOf(row, more...));
    return products;
}

// The folder of the product's files, without a slash at the end; empty for an id that is no file name.
QString SceneProductPath(const records::SceneProduct& product);

// The product's picture on this device, read on a worker; null when it is gone.
engine::Async<engine::TexturePtr> GetScenePrductMaterialTexture(const records::SceneProduct& product);
engine::Async<engine::TexturePtr> GetScenePrductThumbTexture(const records::SceneProduct& product);  // the small one
// Whether the product's picture is still on this device. If it has gone since the library showed the stone, the user is
// told.
bool CheckPicture(const records::SceneProduct& product);

// The board for laying the product in this scheme, or in the one that suits the product.
records::ApplyBoard BoardOf(const records::SceneProduct& product, std::optional<records::SchemeType> scheme = {});

using data::CreateCustomizeProduct;

struct CustomizePictures {
    engine::TexturePtr picture;                   // the picture that is laid
    int thumb = 256;                              // the small picture fits into a square of this size
    QMap<QString, engine::TexturePtr> more = {};  // further pictures, saved beside these as JPEG, by file name
};
// Saves the product with all its pictures, for the signed-in account; or nothing, and returns false.
// AddCustomizeProductSignal is sent for products that lists show (`property` 0).
//
//     data::TCustomizeProduct product = CreateCustomizeProduct();
//     product.name = …;
//     const auto saving = SaveCustomizeProduct(product, {picture});
//     if (!co_await saving) …
engine::Async<bool> SaveCustomizeProduct(data::TCustomizeProduct product, CustomizePictures pictures);

// Pins one of the user's own products to the top of their lists, or takes it down again.
void TopStoneTime(records::SceneProduct& product);

}  // namespace scene
