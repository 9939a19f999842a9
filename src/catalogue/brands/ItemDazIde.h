#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "records/DazIde.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"

namespace catalogue {

// The cell that shows a slab in all lists: in a template `ItemDazIde {}`, 288 wide or other. A tap opens the slab's
// page.
class ItemDazIde : public ui::ItemBase {
    Q_OBJECT
 public:
    void SetData(const records::DazIdeProduct& slab);

 private:
    void OnCreate() override;
    void Open();

    records::DazIdeProduct _data;
    ui::UIRawImage* _img = nullptr;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace catalogue
