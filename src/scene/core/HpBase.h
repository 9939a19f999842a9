#pragma once
#include "engine/core/Component.h"
#include "records/HpInfo.h"
#include "records/ModelProducts.h"
#include "records/SceneProduct.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

// A floor pattern in the open room, as the room knows it: it is selected, sized, saved, and takes stone. What it is
// made of is the business of its kind; the kinds enter themselves in a table.
class HpBase : public engine::Component {
    Q_OBJECT
 public:
    using Component::Component;

    virtual records::HpInfo HPInfo() const = 0;
    const records::HpData& Data() const { return *_data; }
    ReviseMesh* Centre() const { return _centerMesh; }
    // False while its model is on its way. Until then it has no pieces; a selected one calls RefreshSelectedHp again.
    virtual bool IsReady() const { return true; }
    // False when files of its scheme have gone from this device: a design that is saved now opens without it.
    virtual bool HasScheme() const { return true; }

    virtual void ApplyProduct(ReviseMesh& piece, const records::SceneProduct& product) = 0;
    virtual void SetCenterStretch(records::SchemeType scheme) = 0;
    // For a pattern that was made of a scheme: takes over stones and size from the scheme's editor.
    virtual void SetProducts(const records::ModelProducts&) {}
    // Sizes in millimetres. A band width that leaves no room for the rest changes nothing.
    virtual void SetSize(float width, float height) = 0;
    virtual void Turn(float degrees);  // in its plane
    virtual void InputOutter(int) {}
    virtual void InputMiddle(int) {}
    virtual void InputInner(int) {}

    // A single slab on a wall: what comes to it takes its place.
    bool HangsAlone() const;

    // Each is one step of undo. A new pattern comes into the room, and is selected.
    virtual void Put();
    void Delete();
    void Clone();                // a copy beside it
    virtual void ToppingHp() {}  // comes to lie above the patterns that it overlaps
    virtual void TakeLight() {}  // takes the light of the floor on which it lies now

    // In the room or out of it, as undo wants it. One that is out is hidden and keeps its pieces.
    void SetPresent(bool present);
    bool IsPresent() const;

    using Maker = std::function<HpBase*(Node* node, const records::HpInfo& info)>;
    static void AddKind(records::HpType type, Maker make) { Kinds()[type] = std::move(make); }
    static bool HasKind(records::HpType type) { return Kinds().contains(type); }
    // A new pattern at its place in the room; null when there is no such kind.
    static HpBase* GenerateHpByInfo(const records::HpInfo& info);
    // The stone that was laid last on the surface becomes a single slab where it was tapped, and is selected.
    static void Change2Single(ReviseMesh& surface);

 protected:
    std::shared_ptr<records::HpData> _data = std::make_shared<records::HpData>();
    QPointer<ReviseMesh> _centerMesh;

 private:
    static std::map<records::HpType, Maker>& Kinds();
};

}  // namespace scene
