#pragma once
#include "engine/core/Component.h"
#include "records/HpInfo.h"
#include "records/SceneProduct.h"

namespace engine {
class Node;
}

namespace scene {

class ReviseMesh;

// A floor pattern in the open room, as the room knows it: it is selected, saved, and takes stone. What it is made of is
// the business of its kind; the kinds enter themselves in a table.
class HpBase : public engine::Component {
    Q_OBJECT
 public:
    using Component::Component;
    bool _isSelected = false;

    virtual records::HpInfo HPInfo() const = 0;
    virtual void ApplyProduct(ReviseMesh& piece, const records::SceneProduct& product) = 0;
    virtual void SetCenterStretch(records::SchemeType scheme) = 0;

    using Maker = std::function<HpBase*(engine::Node* node, const records::HpInfo& info)>;
    static void AddKind(records::HpType type, Maker make) { Kinds()[type] = std::move(make); }
    // A new pattern at its place in the room; null when there is no such kind.
    static HpBase* GenerateHpByInfo(const records::HpInfo& info);

 private:
    static std::map<records::HpType, Maker>& Kinds();
};

}  // namespace scene
