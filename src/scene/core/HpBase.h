#pragma once
#include "engine/core/Component.h"
#include "records/HpInfo.h"
#include "records/ModelProducts.h"
#include "records/SceneProduct.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

// A floor pattern in the open room, with everything that the room needs to select, size and save it and to lay stone on
// it. Each kind of pattern has a class of its own, and enters it in a table.
class HpBase : public engine::Component {
    Q_OBJECT
 public:
    using Component::Component;

    virtual records::HpInfo HPInfo() const = 0;
    const records::HpData& Data() const { return *_data; }
    ReviseMesh* Centre() const { return _centerMesh; }
    // False while the pattern's model is being loaded. Until then it has no pieces; if it is selected, it calls
    // RefreshSelectedHp again when they are there.
    virtual bool IsReady() const { return true; }
    // False when files of its scheme have gone from this device: a design that is saved now would open without this
    // pattern.
    virtual bool HasScheme() const { return true; }

    virtual void ApplyProduct(ReviseMesh& piece, const records::SceneProduct& product) = 0;
    virtual void SetCenterStretch(records::SchemeType scheme) = 0;
    // For a pattern that was made of a scheme: takes over stones and size from the scheme's editor.
    virtual void SetProducts(const records::ModelProducts&) {}
    // Sizes in millimetres. A band width that leaves no room for the rest changes nothing.
    virtual void SetSize(float width, float height) = 0;
    virtual void Turn(float degrees);  // turns it in its plane
    virtual void InputOutter(int) {}
    virtual void InputMiddle(int) {}
    virtual void InputInner(int) {}

    // Whether this is a single slab on a wall. A product that is dropped on it replaces it.
    bool HangsAlone() const;

    // Each of these is one step of undo. Put brings a new pattern into the room and selects it.
    virtual void Put();
    void Delete();
    void Clone();                // puts a copy beside it
    virtual void ToppingHp() {}  // puts it above the patterns that it overlaps
    virtual void TakeLight() {}  // takes the light of the floor on which it lies now

    // Brings the pattern into the room or takes it out, for undo. While it is out, it is hidden and keeps its pieces.
    void SetPresent(bool present);
    bool IsPresent() const;

    using Maker = std::function<HpBase*(Node* node, const records::HpInfo& info)>;
    static void AddKind(records::HpType type, Maker make) { Kinds()[type] = std::move(make); }
    static bool HasKind(records::HpType type) { return Kinds().contains(type); }
    // A new pattern at its place in the room; null when there is no such kind.
    static HpBase* GenerateHpByInfo(const records::HpInfo& info);
    // Turns the stone that was laid last on the surface into a single slab where the surface was tapped, and selects
    // it.
    static void Change2Single(ReviseMesh& surface);

 protected:
    std::shared_ptr<records::HpData> _data = std::make_shared<records::HpData>();
    QPointer<ReviseMesh> _centerMesh;

 private:
    static std::map<records::HpType, Maker>& Kinds();
};

}  // namespace scene
