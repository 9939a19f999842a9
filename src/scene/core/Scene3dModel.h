#pragma once
#include <QPointer>
#include <QQuickItem>

#include "engine/core/Inject.h"
#include "engine/core/Task.h"
#include "models/UserModel.h"
#include "records/SceneProduct.h"
#include "ui/UIDrop.h"

namespace scene {

// A list of stones. The catalogue may have 50,000: their ids come from a worker, and each is read when it is shown.
struct ProductList {
    int count = 0;
    std::function<records::SceneProduct(int)> at = {};

    ProductList() = default;
    explicit ProductList(std::vector<records::SceneProduct> products);
    ProductList(QStringList ids, std::function<records::SceneProduct(const QString& id)> read);
};

// What the pages of the open room share: where the panels of the stone library stand, and the stones that they offer.
// All of these lie on the device.
class IScene3dModel : public engine::SelfBound {
 public:
    using Products = std::vector<records::SceneProduct>;
    using Options = std::vector<ui::DropOption>;

    void InitRightParent(QQuickItem* place) { _rightParentTrans = place; }
    // Moves an open panel there; it goes with its place.
    void SetPanel2RightRect(QQuickItem* panel);

    // Pictures of stones, each an entry of its own, by a condition on their rows pm and those of their products p, with
    // a value for each "?".
    using Found = engine::Async<ProductList>;
    static Found QueryMaterials(const QByteArray& where, const QByteArray& order, const QVariantList& values = {},
                                records::BoardOrigin origin = records::BoardOrigin::COMMON);
    // The same for a few, at once.
    static Products Pictures(const char* where, const QVariantList& values, records::BoardOrigin origin);
    static Found Here(Products products);                  // nobody needs to look for them
    Found GetCommonList(const QString& named);             // of the platform, without paintings
    Found GetCommonListRemoverGranite();                   // and without granite
    Found GetNewProducts();                                // of the platform, newest first
    Found GetEnterpriseProductList(const QString& named);  // of the selected brand, one entry a product
    Products GetCustomizeProducts();                       // the user's own stones, pinned ones first

    engine::Async<Options> GetProductCategory();  // those in which the platform has a stone
    Options GetCustomizeProductCategory();
    Options GetColor();
    Options GetHotColos();  // the colours that are asked for most

    QString SelectedEnterpriseId;  // the brand whose stones the library shows

 private:
    QPointer<QQuickItem> _rightParentTrans;
    engine::Inject<models::IUserModel> _user;
};

// The category under which one of the user's own stones is listed.
QString CategoryOf(const QString& category);

}  // namespace scene
