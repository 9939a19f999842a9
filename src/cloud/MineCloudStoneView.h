#pragma once
#include "cloud/Transfers.h"
#include "engine/ui/Child.h"
#include "engine/ui/Toggle.h"
#include "ui/CellList.h"
#include "ui/MenuBar.h"
#include "ui/View.h"

namespace cloud {

// The tab of the user's own products: to make, choose, back up, restore and delete them.
class MineCloudStoneView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;

    ui::MenuBar* Menu() { return engine::Child<ui::MenuBar>(_list, u"FilterPanel/MenuBar"); }
    engine::UIButton* Tool(QStringView name);
    void ShowProducts(Products products, bool reset);
    Products Selected() const;
    void ClearSelection();

 private:
    void Tick(bool on, const QString& id);
    void TickAll(bool on);
    void RefreshAll();

    ui::CellList* _list = nullptr;
    engine::UIToggle* _all = nullptr;
    Products _products;
    QSet<QString> _selected;
};

class MineCloudStoneMediator : public engine::MediatorOf<MineCloudStoneView> {
 public:
    void OnRegister() override;
    void OnRemove() override;

 private:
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
    int _openTime = 0;
    Transfers _transfers{this};
};

}  // namespace cloud
