#pragma once
#include "engine/ui/Toggle.h"
#include "share/ShareRecords.h"
#include "ui/IdCells.h"
#include "ui/ItemBase.h"
#include "ui/View.h"

namespace share {

// A case in the gallery: something that the user has shared from this device, and can share again.
class ItemShareScene : public ui::ItemBase {
    Q_OBJECT
 public:
    using Select = std::function<void(bool on, const TSceneShareCase& shared)>;
    void SetData(const TSceneShareCase& shared, Select select, bool isSelected);

    // Called by the template.
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Share();
    Q_INVOKABLE void Delete();
    Q_INVOKABLE void Tick(bool on) { _select(on, _data); }

 private:
    TSceneShareCase _data;
    Select _select;
};

// The gallery of shared cases.
class MineShareCaseView : public ui::BaseView {
    Q_OBJECT
};

class MineShareCaseMediator : public engine::MediatorOf<MineShareCaseView> {
    void OnRegister() override;
};

class ShareCells : public ui::IdCells {
    Q_OBJECT
 public:
    explicit ShareCells(ui::CellList* list);
};

// One of the gallery's two lists. They are separate, since a share of several cases must be of one kind.
class MineShareCaseList : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(int type MEMBER type)
 public:
    void OnCreate() override;
    ShareCells* Cells() const { return _cells; }

    int type = 1;

 private:
    void OnBatchShareClick();
    ShareCells* _cells = nullptr;
};

class MineShareCaseListMediator : public engine::MediatorOf<MineShareCaseList> {
    void OnRegister() override;
    void Show(bool reset) { View()->Cells()->Show(_user->GetShareCaseList(View()->type), reset); }
    engine::Inject<models::IUserModel> _user;
};

}  // namespace share
