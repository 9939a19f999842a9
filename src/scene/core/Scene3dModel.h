#pragma once
#include <QPointer>
#include <QQuickItem>

#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "records/SceneProduct.h"
#include "ui/UIDrop.h"

namespace scene {

// What the pages of the open room share: where the panels of the stone library stand, and the stones that they offer.
// All of these lie on the device.
class IScene3dModel : public engine::SelfBound {
 public:
    using Products = std::vector<records::SceneProduct>;
    using Options = std::vector<ui::DropOption>;

    void InitRightParent(QQuickItem* place) { _rightParentTrans = place; }
    // Moves an open panel there; it goes with its place.
    void SetPanel2RightRect(QQuickItem* panel);

    // Pictures of stones, each an entry of its own. `rest` goes on after "where", over their rows pm and those of their
    // products p: a condition and an order, with a value for each "?".
    static Products QueryMaterials(const QByteArray& rest, const QVariantList& values = {},
                                   records::BoardOrigin origin = records::BoardOrigin::COMMON,
                                   records::BoardType type = records::BoardType::DEFAULT);
    Products GetCommonList();                // of the platform, without paintings
    Products GetCommonListRemoverGranite();  // and without granite
    Products GetNewProducts();               // of the platform, newest first
    Products GetCustomizeProducts();         // the user's own stones, pinned ones first
    Products GetEnterpriseProductList();     // of the selected brand, one entry a product

    Options GetProductCategory();  // those in which the platform has a stone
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
