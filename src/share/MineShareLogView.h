#pragma once
#include "share/ShareRecords.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"
#include "ui/View.h"

namespace share {

// What was sent to customers, how often they looked at it, and the code that leads there.
class ItemShareLog : public ui::ItemBase {
    Q_OBJECT
 public:
    using ItemBase::ItemBase;
    void SetData(const TShare& share);

    // What its template calls.
    Q_INVOKABLE void OpenQr();
    Q_INVOKABLE void Delete();

 private:
    TShare _data;
};

class MineShareLogView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
    void RefreshDataList(std::vector<TShare> shares);

    engine::Signal<> closeSignal;

 private:
    ui::CellList* _list = nullptr;
    std::vector<TShare> dataList;
};

class MineShareLogMediator : public engine::MediatorOf<MineShareLogView> {
    void OnRegister() override;
    void OnRemove() override;
    void Show(int type);
    int _type = 1;
    engine::Inject<models::IUserModel> _user;
};

// The code of a share, large enough to be scanned, and for the album.
class MineShareLogQrView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
    void InitData(const TShare& share);

 private:
    engine::Task SaveBtnClick();
    TShare _data;
    ui::UIRawImage* _code = nullptr;
};

class MineShareLogQrMediator : public engine::MediatorOf<MineShareLogQrView> {
    void OnRegister() override { View()->InitData(engine::Inject<models::IUserModel>()->selectShareLog); }
};

}  // namespace share
