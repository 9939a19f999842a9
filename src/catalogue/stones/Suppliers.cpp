#include "catalogue/stones/Suppliers.h"

#include "engine/core/Inject.h"
#include "util/Gps.h"

using namespace engine;

namespace catalogue {

namespace {

data::TProductSupplier Complete(data::TProductSupplier supplier, const QString& productId) {
    const Inject<models::IStonePageModel> model;
    supplier._area_name = model->GetSuperlierAreaName(supplier.area_id);
    if (const auto relation = model->GetSupplierRelate(productId, supplier.id)) {
        supplier._prod_id = relation->prod_id;
        supplier._prod_pic = relation->prod_pic;
        supplier._prod_video = relation->prod_video;
        supplier._prod_video_time = relation->video_time;
    }
    return supplier;
}

}  // namespace

SupplierRows SuppliersOf(const QString& productId) {
    SupplierRows suppliers = Inject<models::IStonePageModel>()->GetSupplierList(productId);
    for (data::TProductSupplier& supplier : suppliers) supplier = Complete(std::move(supplier), productId);
    return suppliers;
}

Async<SupplierRows> NearSuppliersOf(const QString& productId) {
    util::GPS& gps = util::GPS::Instance();
    const Async<SupplierRows> near;
    net::Ask<StoneNearSupplierRequest>(productId, util::GPS::Text(gps.Longitude()), util::GPS::Text(gps.Latitude()))
        .Then([near, productId](const StoneNearSuppliersResponse& reply) {
            SupplierRows found;
            for (const data::TProductSupplier& told : reply.data) {
                auto supplier = Inject<models::IStonePageModel>()->GetSupplier(told.id);
                if (!supplier) {
                    LogError(QStringLiteral("供应商不存在"));
                    continue;
                }
                supplier->_distance = told._distance;
                found.push_back(Complete(std::move(*supplier), productId));
            }
            near.Finish(reply.status == 1 ? std::move(found) : SupplierRows());
        });
    if (gps.Latitude() == 0 && gps.Longitude() == 0) gps.StartGPS();
    return near;
}

}  // namespace catalogue
