#pragma once
#include "data/ProductRows.h"
#include "models/StonePageModel.h"
#include "net/Http.h"

// Who sells a stone.
namespace catalogue {

using SupplierRows = models::IStonePageModel::Rows<data::TProductSupplier>;

// With what the cell shows: the name of the area, and the supplier's own film of that stone.
SupplierRows SuppliersOf(const QString& productId);

struct StoneNearSupperlierRequestData {
    QString prod_id, longitude, latitude;
};
BOOST_DESCRIBE_STRUCT(StoneNearSupperlierRequestData, (), (prod_id, longitude, latitude))
using StoneNearSuppliersResponse = net::Reply<SupplierRows>;  // only ids and distances count
struct StoneNearSupplierRequest : net::PostRequest<"third_private/getproductnearbysuppliers",
                                                   StoneNearSupperlierRequestData, StoneNearSuppliersResponse> {};

// Those near this device, as the server knows them; none when it does not answer. Without a position one is asked for,
// for the next time.
engine::Async<SupplierRows> NearSuppliersOf(const QString& productId);

}  // namespace catalogue
