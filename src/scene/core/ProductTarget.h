#pragma once
#include "engine/core/Component.h"
#include "records/SceneProduct.h"

namespace scene {

// Lets an item on any page take a stone that is dragged out of the library:
//
//     new ProductTarget(slot, [this](const records::SceneProduct& stone, QPointF at) { return Fill(stone); });
//
// `at` is in the item's own units; the function returns whether it took the stone. While a stone is held over the item,
// its property "lit" is true.
class ProductTarget : public engine::Component {
    Q_OBJECT
 public:
    using TakeProduct = std::function<bool(const records::SceneProduct& product, QPointF at)>;
    ProductTarget(QQuickItem* item, TakeProduct take) : Component(item), _take(std::move(take)) {}
    ~ProductTarget() override { OnDisable(); }

    static bool Any();  // whether a page that takes stones is open
    static ProductTarget* At(QPointF window);
    void Light(bool on) { Item()->setProperty("lit", on); }
    bool Take(const records::SceneProduct& product, QPointF window);

 protected:
    void OnEnable() override;
    void OnDisable() override;

 private:
    bool Contains(QPointF window) const;
    TakeProduct _take;
};

}  // namespace scene
