#pragma once
#include "engine/core/Task.h"
#include "ui/CellList.h"

namespace ui {

// What a CellList shows, by ids: a worker finds these, and a row is read when its cell is shown. It goes with the list.
// What a cell shows, and whether it has a box to tick, is a derived class's matter.
class IdCells : public QObject {
    Q_OBJECT
 public:
    explicit IdCells(CellList* list) : QObject(list), _list(list) {}

    // From the first one on or, after a small change, where the list stands. A later call makes an earlier one void.
    void Show(const engine::Async<QStringList>& found, bool reset = true);
    void Show(const QStringList& ids, bool reset = true);
    void Refresh() { _list->Refresh(); }  // reads the rows again
    void Remove(const QString& id);
    void MoveTo(const QString& id);  // brings it to the top
    const QStringList& Ids() const { return _ids; }

    // In the order in which they were ticked. What is not listed any more is not selected either.
    const QStringList& Selected() const { return _selected; }
    void Select(const QStringList& ids);

 Q_SIGNALS:
    void shown();  // other ids than before, or fewer
    void selected();

 protected:
    void Tick(bool on, const QString& id);

 private:
    void Changed(bool fewerSelected, bool reset);
    CellList* _list;
    QStringList _ids, _selected;
    int _turn = 0;
    bool _resets = false;  // what is searched for, or was when a later call came
};

}  // namespace ui
