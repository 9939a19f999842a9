#pragma once
#include "data/ProductRows.h"
#include "engine/core/Inject.h"
#include "engine/ui/Toggle.h"
#include "models/UserModel.h"
#include "records/EStonePage.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"

namespace catalogue {

using records::EStonePage;

// The remaining time of a booked painting, such as "剩余 2天" (2 days left); empty for any other stone.
QString BookedFor(const data::TProduct& product);

// The cell that shows a stone in all lists: in a template `ItemStoneProduct {}`, 288 wide or other, with a picture of
// the height `pictureHeight`. It follows favourites and bookings by itself, and sends what its buttons ask for over the
// event bus.
class ItemStoneProduct : public ui::ItemBase {
    Q_OBJECT
 public:
    using Select = std::function<void(bool on, const QString& id)>;

    // `page`: the page that contains the cell. With `select` the cell has a box to tick.
    void SetData(const data::TProduct& data, EStonePage page, Select select = {}, bool selected = false);
    QString GetId() const { return _data.id; }

    // Called by the template.
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Share();
    Q_INVOKABLE void Collect(bool on);
    Q_INVOKABLE void Tick(bool on);

 private:
    void OnCreate() override;
    void RefreshOrderStatus();

    data::TProduct _data;
    Select _select;
    ui::UIRawImage* _img = nullptr;
    engine::UIToggle* _collect = nullptr;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace catalogue
