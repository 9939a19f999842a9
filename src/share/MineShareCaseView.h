#pragma once
#include "engine/ui/Toggle.h"
#include "share/ShareRecords.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/View.h"

namespace share {

// What the user has shared from this device, to be shared again. Panoramas and plain pictures are listed apart, since a
// share of several is of one kind.
class ItemShareScene : public ui::ItemBase {
    Q_OBJECT
 public:
    using ItemBase::ItemBase;
    using Select = std::function<void(bool on, const TSceneShareCase& shared)>;
    void SetData(const TSceneShareCase& shared, Select select, bool isSelected);

    // What its template calls.
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Share();
    Q_INVOKABLE void Delete();
    Q_INVOKABLE void Tick(bool on) { _select(on, _data); }

 private:
    TSceneShareCase _data;
    Select _select;
};

class MineShareCaseView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
    void RefreshDataList(Cases cases);

    engine::Signal<Cases> shareSelectSignal;
    engine::Signal<> closeSignal;

 private:
    void Select(bool on, const TSceneShareCase& shared);
    void OnBatchShareClick();
    ui::CellList* _list = nullptr;
    Cases dataList, selectList;
};

class MineShareCaseMediator : public engine::MediatorOf<MineShareCaseView> {
    void OnRegister() override;
    void OnRemove() override;
    void Show(int type);
    void ShareSelected(Cases cases);
    int _type = 1;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace share
