#pragma once
#include "engine/ui/List.h"
#include "ui/LayoutControl.h"

namespace ui {

// The list of a page: cells side by side under a panel of options. Its template says what a cell is and what stands in
// the panel; the page says what the cells show:
//
//     CellList { objectName: "ProductScrollView"; anchors.fill: parent; cell: ItemScene {}
//                options: [ MenuBar { objectName: "Style"; … } ] }
//
//     _list->SetFill<ItemScene>([this](int i, ItemScene* cell) { cell->SetData(_scenes[i]); });
//     _list->Show(_scenes.size());
//
// The panel slides away while the list goes down, and comes back as soon as it goes up.
class CellList : public engine::RecyclingList {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* panel MEMBER _panel)
    Q_PROPERTY(int columns MEMBER _columns NOTIFY columnsChanged)
    Q_PROPERTY(double foot MEMBER _foot)  // room below the last row, for a button that floats there
 public:
    template <class Item, class Fill>
    void SetFill(Fill fill) {
        _fill = [this, fill = std::move(fill)](int row, ItemGroup* group) {
            group->SetRow<Item>(row, _total, [this, fill](int i, Item* cell) {
                if (i < _total) fill(i, cell);  // there may be fewer by the time it is made
            });
        };
    }
    // Shows `total` cells, starting at the first. After a small change, pass false for `reset`: the list then
    // stays where it is.
    void Show(int total, bool reset = true);
    // Sets what stands below all rows, as wide as the list: cells from other templates of the list.
    void SetTail(int count, engine::Cells tail);
    int Total() const { return _total; }
    // Brings the row with this cell to the top. The first one stands under the options.
    void MoveToCell(int index) { MoveTo(index < _columns ? 0 : index / _columns + 1); }

 Q_SIGNALS:
    void columnsChanged();

 protected:
    void componentComplete() override;

 private:
    int Rows() const { return std::max(1, (_total + _columns - 1) / _columns); }

    std::function<void(int row, ItemGroup* group)> _fill;
    engine::Cells _tail;
    QPointer<QQuickItem> _panel;
    int _columns = 5, _total = 0, _tailCount = 0;
    double _foot = 0;
};

}  // namespace ui
