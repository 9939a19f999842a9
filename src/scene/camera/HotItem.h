#pragma once
#include "engine/core/Component.h"
#include "engine/core/Inject.h"
#include "engine/scene/Node.h"
#include "models/UserModel.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

// Keeps a mark at a place of the room, whatever the camera does, and names the stone that lies there. The component
// stands in the mark's template: a button with the texts `text` and `size` and the switch `supplier`. The middle of the
// button's lower edge is at the place.
//
// A tap sends models::ShowProductHot.
class HotItem : public engine::Component {
    Q_OBJECT
 public:
    explicit HotItem(QObject* carrier = nullptr) : Component(carrier, LateUpdateHook) {}
    void Init(engine::Node* anchor);  // `anchor` is the node of the surface or one below it

 private:
    void LateUpdate() override;
    void Follow(const engine::Camera& camera);
    void Refresh();
    void Tap();

    QPointer<engine::Node> _hotTrans;
    QPointer<ReviseMesh> _revise;
    QString _sourceId;  // id of the stone whose suppliers were looked up
    bool _hasSupplier = false;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
