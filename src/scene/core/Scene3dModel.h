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

// Shared by the pages of the open room: the place for the panels of the stone library, and the stones that they offer,
// which all lie on the device.
class IScene3dModel : public engine::SelfBound {
 public:
    using Products = std::vector<records::SceneProduct>;
    using Options = std::vector<ui::DropOption>;

    void InitRightParent(QQuickItem* place) { _rightParentTrans = place; }
    // Moves an open panel to that place, and it moves along with the place from then on.
    void SetPanel2RightRect(QQuickItem* panel);

    // Finds pictures of stones, each as an entry of its own. The condition `where` is on their rows pm and the rows p
    // of their products, with a value for each "?".
    using Found = engine::Async<ProductList>;
    static Found QueryMaterials(const QByteArray& where, const QByteArray& order, const QVariantList& values = {},
                                records::BoardOrigin origin = records::BoardOrigin::COMMON);
    // The same for a few pictures, at once.
    static Products Pictures(const char* where, const QVariantList& values, records::BoardOrigin origin);
    static Found Here(Products products);                  // wraps stones that need no search
    Found GetCommonList(const QString& named);             // stones of the platform, without paintings
    Found GetCommonListRemoverGranite();                   // the same without granite
    Found GetNewProducts();                                // stones of the platform, newest first
    Found GetEnterpriseProductList(const QString& named);  // stones of the selected brand, one entry for each product
    Products GetCustomizeProducts();                       // the user's own stones, pinned ones first

    engine::Async<Options> GetProductCategory();  // the categories in which the platform has a stone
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
