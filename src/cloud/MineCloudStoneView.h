#pragma once
#include "cloud/Transfers.h"
#include "engine/ui/Child.h"
#include "ui/IdCells.h"
#include "ui/MenuBar.h"
#include "ui/View.h"

namespace cloud {

// The tab of the user's own products, where he makes, chooses, backs up, restores and deletes them.
class MineCloudStoneView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    ui::MenuBar* Menu() { return engine::Child<ui::MenuBar>(_list, u"FilterPanel/MenuBar"); }
    engine::UIButton* Tool(QStringView name);
    ui::IdCells* Cells() const { return _cells; }

 private:
    ui::CellList* _list = nullptr;
    ui::IdCells* _cells = nullptr;
};

class MineCloudStoneMediator : public engine::MediatorOf<MineCloudStoneView> {
    void OnRegister() override;

    void WireActions();
    void WireTools();
    void Refresh(bool reset);
    void Show(bool reset);
    void DeleteSelected();
    void DeleteOne(const TCustomizeProduct& product);

    engine::Inject<models::IUserModel> _user;
    Products _allList;
    QStringList _categories;
    QString _curCate;
    Transfers _transfers{this};
};

}  // namespace cloud
