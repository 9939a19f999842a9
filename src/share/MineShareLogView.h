#pragma once
#include "share/ShareRecords.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"
#include "ui/View.h"

namespace share {

// The record of a share: its name, how often customers have looked at it, and the code that leads there.
class ItemShareLog : public ui::ItemBase {
    Q_OBJECT
 public:
    void SetData(const TShare& share);

    // Called by the template.
    Q_INVOKABLE void OpenQr();
    Q_INVOKABLE void Delete();

 private:
    TShare _data;
};

// The page with the records of shares.
class MineShareLogView : public ui::BaseView {
    Q_OBJECT
};

class MineShareLogMediator : public engine::MediatorOf<MineShareLogView> {
    void OnRegister() override;
};

// One of the two lists of these records.
class MineShareLogList : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(int type MEMBER type)
 public:
    void OnCreate() override;
    void RefreshDataList(std::vector<TShare> shares, bool reset);

    int type = 1;

 private:
    ui::CellList* _list = nullptr;
    std::vector<TShare> dataList;
};

class MineShareLogListMediator : public engine::MediatorOf<MineShareLogList> {
    void OnRegister() override;
    void Show(bool reset) { View()->RefreshDataList(_user->GetShareLogList(View()->type), reset); }
    engine::Inject<models::IUserModel> _user;
};

// Shows the code of a share, large enough to be scanned, and saves it in the album.
class MineShareLogQrView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
    engine::Task SaveBtnClick();
    TShare _data;
};

}  // namespace share
