#pragma once
#include <QPointer>
#include <QQmlComponent>
#include <QQuickItem>
#include <functional>
#include <vector>

#include "engine/core/Task.h"

namespace ui {

// Items made from one template, side by side in columns, as high as its rows:
//
//     LayoutControl { objectName: "StonePanel"; columns: 6; spacing: 32; rowSpacing: 48; ItemStoneProduct {} }
//
//     panel->SetItems<ItemStoneProduct>(_stones.size(), [this](int i, ItemStoneProduct* item) {
//     item->SetData(_stones[i]); });
class LayoutControl : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QQmlComponent* item MEMBER _item)
    Q_PROPERTY(int columns MEMBER _columns)
    Q_PROPERTY(qreal spacing MEMBER _spacing)  // between columns
    Q_PROPERTY(qreal rowSpacing MEMBER _rowSpacing)
    Q_CLASSINFO("DefaultProperty", "item")
 public:
    // Shows `count` items. Items that are no longer needed are kept, and used again.
    template <class Item = QQuickItem, class Fill>
    void SetItems(int count, Fill fill) {
        SetCount(count);
        for (int i = 0; i < count; ++i) {
            if (auto item = qobject_cast<Item*>(At(i))) fill(i, item);
        }
    }
    void SetCount(int count);
    // Takes up the room of `count` items, which come later.
    void Reserve(int count);
    int Count() const { return _count; }
    // Null when there is no item at the place.
    QQuickItem* At(int index) const {
        return index >= 0 && index < int(_items.size()) ? _items[index].data() : nullptr;
    }

 protected:
    void Make(int count);
    int Made() const { return int(_items.size()); }
    int Columns() const { return std::max(1, _columns); }

 private:
    QQmlComponent* _item = nullptr;
    std::vector<QPointer<QQuickItem>> _items;
    int _columns = 2, _count = 0;
    double _spacing = 32, _rowSpacing = 32;
};

// One row of a list that shows several cells side by side. The cells are made a few in each frame, over all rows
// together, so that a page opens without a halt. In the list's template:
//
//     CellTemplate { name: "ItemGroup"; ItemGroup { columns: 5; ItemScene {} } }
//
//     .fill = [this](int i, QQuickItem* cell) {
//         static_cast<ItemGroup*>(cell)->SetRow<ItemScene>(i - 1, _scenes.size(),
//                                                          [this](int k, ItemScene* item) { item->SetData(_scenes[k]);
//                                                          });
//     }
class ItemGroup : public LayoutControl {
    Q_OBJECT
 public:
    // Shows row `row` of `count` cells, counted through all rows; places past the end stay empty.
    template <class Item = QQuickItem, class Fill>
    void SetRow(int row, int count, Fill fill) {
        const int first = row * Columns();
        _making.Stop();
        _making = MakeRow(std::clamp(count - first, 0, Columns()), [this, first, fill](int k) {
            if (auto item = qobject_cast<Item*>(At(k))) fill(first + k, item);
        });
    }

 protected:
    void componentComplete() override;

 private:
    engine::Task MakeRow(int count, std::function<void(int place)> fill);

    engine::Task _making;
};

}  // namespace ui
