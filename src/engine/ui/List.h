#pragma once
#include <functional>
#include <memory>
#include <optional>

#include "engine/ui/ListIndex.h"
#include "engine/ui/ListPool.h"
#include "engine/ui/ScrollArea.h"

namespace engine {

// The cells of a list, asked for by their index.
struct Cells {
    // The cell's template: the name of a CellTemplate of the list, or the path of a template. Empty for no cell at all.
    std::function<QString(int index)> name = {};
    // Its height; its width in a horizontal list. Without it cells keep the size that they have or give themselves.
    std::function<double(int index)> size = {};
    // Called when the cell comes into sight. The same item shows other indexes later, so set all that differs.
    std::function<void(int index, QQuickItem* cell)> fill = {};
};

struct Snapping {
    double damping = 0.05;   // seconds; the whole way takes about five times as long
    double threshold = 0.5;  // units; the list has arrived when no more than this is left of the way
};

struct Columns {
    int count = 1;
    double itemWidth = 0;  // the gaps share the rest of the width; 0: as wide as there is room
    double before = 0;     // space before the first column and after the last
    double after = 0;
};

// A list of any length with as many cells as the screen needs. Cells are named by their index and used again.
//
//     _list = Child<RecyclingList>(this, u"BackGround/ProductScrollView");
//     _list->SetCells(_rows.size() + 1, {
//         .name = [](int i) { return i == 0 ? "MenuSpace" : "ItemGroup"; },
//         .size = [this](int i) { return i == 0 ? _menuHeight : 540; },
//         .fill = [this](int i, QQuickItem* cell) { if (i > 0) FillRow(i - 1, cell); },
//     });
//
// Items declared in the list's template lie above the cells and stand still (`overlay`). A panel that shall scroll with
// a cell becomes its child in `fill`, `panel->setParentItem(cell)`; that cell needs a template name of its own. A
// cell's callbacks may change or reset the list.
class RecyclingList : public ScrollArea {
    Q_OBJECT
    Q_PROPERTY(qreal spacing READ Spacing WRITE SetSpacing)
    Q_CLASSINFO("DefaultProperty", "overlay")
 public:
    static constexpr int kEndless = -1;  // asks for any index, also below 0; the cells are all of one size

    explicit RecyclingList(QQuickItem* parent = nullptr);
    ~RecyclingList() override;

    // Sets the cells, and starts at the first one.
    void SetCells(int count, Cells cells);
    // Call it when the data has changed: fills all shown cells anew, from the first one on, or where the list stands
    // if `reset` is false.
    void SetCount(int count, bool reset = true);
    int Count() const { return _count; }
    // Fills the shown cells anew and asks for the sizes again; the position stays.
    void Refresh();

    // Puts the cell at the start of the view, scrolled on by `offset`; no further than the ends.
    void MoveTo(int index, double offset = 0);

    // The cell that shows this index now, or null.
    QQuickItem* Cell(int index) const;
    // The top left corner of any cell, shown or not, in the view.
    QPointF CornerOf(int index);
    // The size that a cell has by its template.
    QSizeF TemplateSize(const QString& name) { return _pool.SizeOf(name); }

    double Spacing() const { return _spacing; }
    void SetSpacing(double spacing);

    // After a drag the list comes to rest with a cell at the start of the view: the nearest one, or the next one in the
    // direction of a swipe. To rest at another cell, call SnapTo on `dragEnded`.
    void SetSnapping(Snapping snapping);
    // The index that lies nearest to the start of the view.
    int Nearest() const { return _nearest; }
    void SnapTo(int index);

    // A number that a page keeps with a cell, such as the banner that an endless list shows at an index.
    static void SetValue(QQuickItem* cell, int value) { cell->setProperty("cellValue", value); }
    static int Value(const QQuickItem* cell) { return cell->property("cellValue").toInt(); }
    // The place in a list of `count` that an endless index stands for: -1 is the last.
    static int Wrap(int index, int count) { return count > 0 ? (index % count + count) % count : -1; }

 Q_SIGNALS:
    void snapped(int index);
    void nearestChanged(int index);

 protected:
    void SetColumns(const Columns& columns);

    void OnMoved() override;
    void OnDragStarted() override;
    void OnDragEnded() override;
    void Reach(double position) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    bool childMouseEventFilter(QQuickItem* item, QEvent* event) override;

 private:
    struct Shown {
        int index;
        QString name;
        QPointer<QQuickItem> cell;
        bool stale = false;  // shows what was there before a change
    };
    bool Exists(int index) const { return index >= _first && index < _last; }
    double Along(const QSizeF& size) const { return IsHorizontal() ? size.width() : size.height(); }
    double LengthOf(int index);
    QString TemplateOf(int index);
    double Ahead() { return std::min(ViewLength(), 1.5 * _index.Step()); }

    void Restart(bool reset);
    void SetEnds();
    void Update();
    void Arrange();
    bool Prepare(int most);
    Task PrepareAtRest();
    bool Show(int index, bool seen);
    bool IsShown(int index) const;
    QQuickItem* Take(const QString& name, bool seen);
    void Release(size_t at);
    void Fill(Shown shown);
    void Lay(const Shown& shown);
    void Resized(QQuickItem* cell);

    int NearestTo(double position, int direction = 0);
    void SetNearest(int index);
    void TellSnapped();
    void GoTo(int index);
    Task Approach(int index);
    Task BeHeld();

    std::shared_ptr<const Cells> _cells;  // shared: a callback may replace them while it runs
    ListIndex _index;
    std::unordered_map<int, double> _lengths;  // of cells that size themselves
    ListPool _pool;
    std::vector<Shown> _shown;
    Columns _columns;
    int _count = 0;
    int _first = 0, _last = 0;  // the indexes that have a cell
    double _spacing = 0;
    double _turn = 0;  // the furthest position in the direction of the movement
    bool _forward = true;
    bool _updating = false;
    bool _again = false;  // something changed while the cells were updated
    bool _more = false;   // cells around the view are still to be filled
    bool _made = false;   // cells in sight were made in this update, which costs enough
    Task _preparing;

    std::optional<Snapping> _snapping;
    int _nearest = 0;
    int _target = 0;
    bool _chosen = false;  // a page chose the cell to rest at
    Task _approach;
};

// Makes the scroll area, the list and the grid known to templates.
void RegisterLists();

}  // namespace engine
