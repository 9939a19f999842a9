#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/View.h"

namespace account {

// A stored notice of the server.
class ItemMessage : public ui::ItemBase {
    Q_OBJECT
 public:
    void SetData(const data::TNotify& notice);
    Q_INVOKABLE void Delete();  // called by the template

 private:
    data::TNotify _data;
};

// The notices on this device. They count as read when the page closes.
class MineMessageView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void Show(std::vector<data::TNotify> notices, bool reset);

 private:
    ui::CellList* _list = nullptr;
    std::vector<data::TNotify> _notices;
};

class MineMessageMediator : public engine::MediatorOf<MineMessageView> {
    void OnRegister() override;
    void OnRemove() override;

    engine::Inject<models::IUserModel> _user;
};

}  // namespace account
