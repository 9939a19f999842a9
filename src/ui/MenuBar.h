#pragma once
#include <QColor>
#include <QPointer>
#include <QQmlComponent>
#include <any>
#include <memory>
#include <optional>

#include "engine/ui/ScrollArea.h"
#include "engine/ui/Toggle.h"

namespace ui {

// The option bar: one entry of a list is chosen. Its rows wrap; `expandable` shows the first one until the user asks
// for all; `scroll` makes it one row that moves sideways.
//
//     MenuBar { objectName: "Type"; width: 1840; onCard: true; expandable: true }
//     MenuBar { objectName: "TopMenu"; width: 900; spacing: 56; Tab {} }       // tabs in place of chips
//
//     _type->InitMenu(model->GetFunctionList(), [this](const TDict& type) { … }, {}, model->SelectType.id);
//     model->SelectType = _type->GetSelect<TDict>().value_or(TDict());
//
// An entry is any record with `id` and `name`. Its `MyProperty`, a number or "new", is the mark for new things in it,
// and its `BackGroundColor` the colour that it stands for.
class MenuBar : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QQmlComponent* item MEMBER _item)  // a toggle with `text`, `badge` and `dot`
    Q_PROPERTY(bool scroll MEMBER _scroll WRITE SetScroll)
    Q_PROPERTY(bool expandable MEMBER _expandable WRITE SetExpandable NOTIFY laidOut)
    Q_PROPERTY(bool expanded READ IsExpanded WRITE SetExpanded NOTIFY laidOut)
    Q_PROPERTY(int rows READ Rows NOTIFY laidOut)
    Q_PROPERTY(bool more READ More NOTIFY laidOut)      // the row goes on at the right
    Q_PROPERTY(bool before READ Before NOTIFY laidOut)  // and at the left
    Q_PROPERTY(qreal spacing MEMBER _spacing)
    Q_PROPERTY(qreal rowHeight MEMBER _rowHeight)
    Q_PROPERTY(qreal rowSpace MEMBER _rowSpace)
    Q_PROPERTY(qreal firstSpace MEMBER _firstSpace)  // kept free at the end of the first row
    Q_CLASSINFO("DefaultProperty", "item")
 public:
    // Fills the bar and selects the entry with the id `selectedId`, or the first entry if that is empty; `select` is
    // only called for later choices. `expaned` is called with the height that the bar has beyond its first row.
    template <class Row>
    void InitMenu(const std::vector<Row>& list, std::type_identity_t<std::function<void(const Row&)>> select,
                  std::function<void(double)> expaned = {}, const QString& selectedId = {}) {
        const auto rows = std::make_shared<const std::vector<Row>>(list);
        _list = rows;
        _expaned = std::move(expaned);
        _select = [rows, select = std::move(select)](int index) {
            if (select) select((*rows)[index]);
        };
        Fill(EntriesOf(list), selectedId);
    }
    // Does the same as a tap on the entry at this place.
    void ResetMenu(int index = 0);
    // None when no entry is selected.
    template <class Row>
    std::optional<Row> GetSelect() const {
        const auto* list = std::any_cast<std::shared_ptr<const std::vector<Row>>>(&_list);
        const int index = Selected();
        return list && index >= 0 ? std::optional<Row>((**list)[index]) : std::nullopt;
    }
    int Selected() const;  // -1: none
    // Sets the marks for new things from `list`, which has the entries in the same order.
    template <class Row>
    void ResFreshNew(const std::vector<Row>& list) {
        RefreshNew(EntriesOf(list));
    }

    void SetScroll(bool scroll);
    void SetExpandable(bool expandable);
    bool IsExpanded() const { return _expanded; }
    void SetExpanded(bool expanded);
    int Rows() const { return _rows; }
    bool More() const;
    bool Before() const { return _area && _area->Position() > 1; }

 Q_SIGNALS:
    void laidOut();

 protected:
    void componentComplete() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
    struct Entry {
        QString id, name, news;
        QColor color;
    };
    template <class Row>
    static std::vector<Entry> EntriesOf(const std::vector<Row>& list) {
        std::vector<Entry> entries;
        for (const Row& row : list) {
            Entry entry{row.id, row.name, {}, {}};
            if constexpr (requires { row.MyProperty; }) entry.news = row.MyProperty;
            if constexpr (requires { row.BackGroundColor; }) entry.color = QColor(row.BackGroundColor);
            entries.push_back(entry);
        }
        return entries;
    }
    void Fill(const std::vector<Entry>& entries, const QString& selectedId);
    engine::UIToggle* Make();
    void RefreshNew(const std::vector<Entry>& entries);
    void Place();
    void Layout();
    void Reveal(int index);
    void Tell();

    QQmlComponent* _item = nullptr;
    QPointer<engine::ScrollArea> _area;
    engine::ToggleGroup* _grid = nullptr;
    std::vector<engine::UIToggle*> _items;  // those past _count wait for a longer list
    int _count = 0, _rows = 1;
    std::any _list;
    std::function<void(int)> _select;
    std::function<void(double)> _expaned;
    bool _scroll = false, _expandable = false, _expanded = false;
    double _spacing = 16, _rowHeight = 64, _rowSpace = 24, _firstSpace = 160;
};

}  // namespace ui
