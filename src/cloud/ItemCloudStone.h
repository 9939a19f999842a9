#pragma once
#include "data/UserRows.h"
#include "engine/ui/Picture.h"
#include "ui/ItemBase.h"

namespace cloud {

// The cell of one of the user's own products. It follows the product's backup by itself, and sends what its buttons ask
// for over the event bus.
class ItemCloudStone : public ui::ItemBase {
    Q_OBJECT
 public:
    using Select = std::function<void(bool on, const QString& id)>;
    void SetData(const data::TCustomizeProduct& product, Select select, bool selected);

    // Called by the template.
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Delete();
    Q_INVOKABLE void Tick(bool on);

 private:
    void OnCreate() override;
    void ShowProgress(bool uploading, float progress = 0, int size = 0);

    data::TCustomizeProduct _data;
    Select _select;
    engine::Picture* _picture = nullptr;
};

}  // namespace cloud
