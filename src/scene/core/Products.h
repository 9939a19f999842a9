#pragma once
#include "data/ProductRows.h"
#include "data/UserRows.h"
#include "records/ApplyBoard.h"
#include "records/SceneProduct.h"

// Products as the workspace offers them, made of the rows that describe them, and boards made of products.
namespace scene {

records::SceneProduct ProductOf(const data::TProduct& row);
records::SceneProduct ProductOf(const data::TCustomizeProduct& row);
// One picture of a product.
records::SceneProduct ProductOf(const data::TProductMaterial& row, records::BoardOrigin origin,
                                records::BoardType type = records::BoardType::DEFAULT);
template <class Row, class... More>
std::vector<records::SceneProduct> ProductsOf(const std::vector<Row>& rows, More... more) {
    std::vector<records::SceneProduct> products;
    products.reserve(rows.size());
    for (const Row& row : rows) products.push_back(ProductOf(row, more...));
    return products;
}

// The folder of its files, without a slash at the end; empty for an id that is no file name.
QString SceneProductPath(const records::SceneProduct& product);

// Laid in that scheme, or in the one that suits the product.
records::ApplyBoard BoardOf(const records::SceneProduct& product, std::optional<records::SchemeType> scheme = {});

// Pins one of the user's own products to the top of their lists, or takes it down again.
void TopStoneTime(records::SceneProduct& product);

}  // namespace scene
