#pragma once
#include "engine/core/Task.h"
#include "ui/CellList.h"

namespace ui {

// Fills a CellList by ids: a worker finds the ids, and a row is read when its cell is shown. Deleted with the list. A
// derived class decides what a cell shows, and whether it has a box to tick.
class IdCells : public QObject {
    Q_OBJECT
 public:
    explicit IdCells(CellList* list) : QObject(list), _list(list) {}

    // Shows these ids, starting at the first. After a small change, pass false for `reset`: the list then stays
    // where it is. A later call cancels an earlier one.
    void Show(const engine::Async<QStringList>& found, bool reset = true);
    void Show(const QStringList& ids, bool reset = true);
    void Refresh() { _list->Refresh(); }  // reads the rows again
    void Remove(const QString& id);
    void MoveTo(const QString& id);  // brings it to the top
    const QStringList& Ids() const { return _ids; }
    // Calls `use` with the ids of all cells: at once or, while a search runs, when it has found them. A cover tells the
    // user to wait; if he closes it, `use` is not called.
    void WithAll(std::function<void(const QStringList& ids)> use);

    // The ids in the order in which they were ticked. An id that is not listed any more is not selected either.
    const QStringList& Selected() const { return _selected; }
    void Select(const QStringList& ids);

 Q_SIGNALS:
    void shown();  // after Show, once the ids are known, and after Remove
    void selected();

 protected:
    void Tick(bool on, const QString& id);

 private:
    void Changed(bool fewerSelected, bool reset);
    CellList* _list;
    QStringList _ids, _selected;
    int _turn = 0;
    bool _resets = false;  // the search that runs, or one that a later call replaced, was to start at the first cell
};

}  // namespace ui
