#pragma once
#include "data/ProductRows.h"
#include "models/StonePageModel.h"
#include "net/Http.h"

// The suppliers of a stone.
namespace catalogue {

using SupplierRows = models::IStonePageModel::Rows<data::TProductSupplier>;

// The suppliers of a stone, with everything that the cell shows: also the name of the area, and the supplier's film
// about the stone.
SupplierRows SuppliersOf(const QString& productId);

struct StoneNearSupperlierRequestData {
    QString prod_id, longitude, latitude;
};
BOOST_DESCRIBE_STRUCT(StoneNearSupperlierRequestData, (), (prod_id, longitude, latitude))
using StoneNearSuppliersResponse = net::Reply<SupplierRows>;  // only the ids and the distances are used
struct StoneNearSupplierRequest : net::PostRequest<"third_private/getproductnearbysuppliers",
                                                   StoneNearSupperlierRequestData, StoneNearSuppliersResponse> {};

// The suppliers near this device, which the server finds; none when it does not answer. If the device does not know its
// position yet, this starts finding it for the next time.
engine::Async<SupplierRows> NearSuppliersOf(const QString& productId);

}  // namespace catalogue
