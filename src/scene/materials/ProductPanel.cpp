/*
 * Turns a touch on a drop-down, a chip or the search field into a question, and lays the stones
 * that come back out in a recycling grid. Ask stores the question as a function and runs it; it
 * dispatches a signal, and the answer returns through RefreshListView to Fill. AskAgain runs the
 * stored question once more when stones have come or gone. Pictures unfolded behind a stone are
 * kept apart from the list, so cell numbers and list places differ, and Show translates between
 * them.
 */
#include "scene/materials/ProductPanel.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "models/ProcessModel.h"
#include "models/StoneSignals.h"
#include "net/Arrivals.h"
#include "scene/materials/ItemCommon.h"

using namespace engine;
using ui::DropOption;

namespace scene {

// Entry 0 of the drop-down is "全部", so the options are shifted by one: value 2 gives options[1],
// and value 0 gives index -1 and thus no choice.
std::optional<DropOption> ProductPanel::Choice::Chosen() const {
    const int index = dropdown ? dropdown->Value() - 1 : -1;
    return index >= 0 && index < int(options.size()) ? std::optional(options[index]) : std::nullopt;
}

void ProductPanel::Choice::Offer(Options offered) {
    std::vector<Dropdown::Option> names{{QStringLiteral("全部")}};
    for (const DropOption& option : offered) names.push_back({option._name});
    options = std::move(offered);
    dropdown->SetOptions(std::move(names));
    dropdown->SetValue(0);
}

void ProductPanel::Choice::Choose(const QString& id) {
    const auto found = std::find_if(options.begin(), options.end(), [&](const DropOption& o) { return o._id == id; });
    dropdown->SetValue(found == options.end() ? 0 : int(found - options.begin()) + 1);
}

void ProductPanel::OnCreate() {
    _library = Child(this, u"Library");
    _chips = Child<ToggleGroup>(this, u"Library/HotColorGroup");
    _searchIfd = Child<UIInput>(this, u"Library/InputField");
    _searchIfd->SetOnEndEidt([this](const QString& text) { Searched(text.trimmed()); });
    // The field is emptied first, because Ask reads the text from the field and not from the
    // argument of Searched.
    Child<UIButton>(_searchIfd, u"Button_Clear")->SetOnClick([this] {
        _searchIfd->SetInputText({});
        Searched({});
    });
    Watch(_type, u"UIDropDown_Type", QStringLiteral("点击材质库类别"));
    Watch(_color, u"UIDropDown_Color", QStringLiteral("点击材质库色系"));

    _loopList = Child<RecyclingGrid>(this, u"Library/Scroll View");
    connect(_loopList, &ScrollArea::draggingChanged, this,
            [this] { Events::Broadcast(IsDrange, _loopList->IsDragging()); });
    // The name is worked out when a cell is needed, so it follows the present `_layoutType`. Cells
    // are used again for other stones, so each fill must also set the mark anew.
    _loopList->SetCells(0, {.name =
                                [this](int) {
                                    return _layoutType == GridViewLayoutType::Default
                                               ? QStringLiteral("UI/Scene3D/ItemCommon2")
                                               : QStringLiteral("UI/Scene3D/ItemCommon3");
                                },
                            .fill =
                                [this](int i, QQuickItem* cell) {
                                    Show(i, *static_cast<ItemCommon*>(cell));
                                    static_cast<ItemCommon*>(cell)->Mark(_selected);
                                }});
    // Marks the cells that exist now; those filled later take the mark from `_selected`.
    const auto mark = [this](const records::SceneProduct& product) {
        _selected = product;
        for (ItemCommon* cell : findChildren<ItemCommon*>()) cell->Mark(_selected);
    };
    Inject<SceneProductSelectedSignal2Cmd>()->AddListener(this, [=](const records::SceneProduct& product) {
        const bool isTaken = Inject<models::IProcessModel>()->ProcessType != records::ProductProcessType::Null;
        if (isTaken) mark(product);
    });
    Inject<models::RightPanelVisableSignal2UI>()->AddListener(this, [=](bool show) {
        if (!show) mark({});  // the tool has closed
    });
    SetLayout(GridViewLayoutType::Default);
}

void ProductPanel::FollowStones() {
    // Runs once at the start, so that progress is right before any stone arrives, and then on each
    // arrival before `_progress` is tested.
    const auto tell = [this] {
        _progress = net::StonesToCome();
        Q_EMIT progressChanged();
    };
    tell();
    // The list changes only when all stones are here: nobody can choose from a list that moves all the time.
    net::Follow(this, net::DownloadType::Product, [this, tell](const QStringList&, net::Arrival) {
        tell();
        if (_progress == 0) AskAgain();
    });
    Events::Add(models::DownloadedStonesChanged, this, [this] { AskAgain(); });
}

void ProductPanel::Watch(Choice& choice, QStringView name, const QString& tracked) {
    choice.dropdown = Child<Dropdown>(this, QStringLiteral("Library/%1").arg(name));
    // The chips go out before the question is asked, as they stand for a choice that this one
    // replaces.
    connect(choice.dropdown, &Dropdown::chosen, this, [this, tracked] {
        Track(tracked);
        _chips->SetAllOff(true);
        AskForChoice();
    });
    WatchList(choice.dropdown, tracked + QStringLiteral("下拉"));
}

void ProductPanel::WatchList(Dropdown* list, const QString& tracked) {
    // The lock lives inside the handler: opening creates it, closing releases it, and it also goes
    // when the connection is destroyed.
    connect(list, &Dropdown::openChanged, this, [list, tracked, lock = std::optional<models::ViewLock>()]() mutable {
        const bool isOpen = list->IsOpen();
        if (isOpen) Track(tracked);
        Events::Broadcast(Scene3dAddStoneBtn, !isOpen);
        isOpen ? void(lock.emplace()) : lock.reset();
    });
}

void ProductPanel::InitDropDowns(Options types, Options colors) {
    _type.Offer(std::move(types));
    _color.Offer(std::move(colors));
    _searchIfd->SetInputText({}, true);
    _chips->SetAllOff(true);
}

void ProductPanel::RefreshTypes(Options types) {
    // The choice is remembered by its name and must be read before Offer, which sets the drop-down
    // back to 0.
    const QString chosen = _type.dropdown->Current();
    _type.Offer(std::move(types));
    _type.dropdown->SetValue(int(_type.dropdown->Options().indexOf(chosen)));
}

void ProductPanel::AddChip(const QString& name, bool isNew, std::function<void(bool)> choose) {
    auto chip = Templates::Create<UIToggle>(QStringLiteral("UI/Scene3D/HotColorItem"), Child(_chips, u"Chips"),
                                            {{QStringLiteral("text"), name}, {QStringLiteral("isNew"), isNew}});
    chip->SetOnCheck([this, choose = std::move(choose)](bool on) {
        choose(on);
        // `choose` has already run here, so the chip that goes out has withdrawn its choice. If no
        // other chip is on, the question is asked again with the choices that remain.
        if (!on && _chips->Selected()) return;  // another chip takes its place and asks
        Track("点击材质库快捷筛选按钮");
        if (!on) AskForChoice();
    });
}

// The handler keeps a reference to `choice`, which must therefore live as long as the chip;
// `_type` and `_color` do. An empty id matches no option with an id and so leads back to "全部".
void ProductPanel::AddChip(const DropOption& option, Choice& choice) {
    AddChip(option._name, false, [this, id = option._id, &choice](bool on) {
        choice.Choose(on ? id : QString());
        if (on) AskForChoice();
    });
}

void ProductPanel::RefreshListView(const IScene3dModel::Found& found, GridViewLayoutType layout) {
    _filling.Stop();
    // Stays true until a list has been shown. If a new question is still waiting when AskAgain
    // replaces it, the list that finally comes still counts as new.
    _isNew = _isNew || !_asksAgain;
    _filling = Fill(found, layout);
}

Task ProductPanel::Fill(IScene3dModel::Found found, GridViewLayoutType layout) {
    if (_isNew) _library->setProperty("found", -1);
    // Until the answer is here, the old list stays in `_dataList` and the grid can go on drawing
    // from it.
    _dataList = co_await found;
    // The keys are places in the old list and would point to other stones in the new one.
    _expanded.clear();
    // Must come before SetCount below, since SetLayout empties the grid.
    if (layout != _layoutType) SetLayout(layout);
    _library->setProperty("found", _dataList.count);
    _loopList->SetCount(_dataList.count, std::exchange(_isNew, false));
}

// Finds what belongs into a cell by walking through the unfolded stones in ascending order, which
// the map guarantees. If stone 2 has 3 entries behind it, cells 3 to 5 show these: cell 4 gives
// picture 4 - 2 - 1 = 1. Cell 6 gives 3, which is past the end, so 3 is taken off and it shows
// stone 3.
void ProductPanel::Show(int cell, ItemCommon& item) {
    int place = cell;
    for (const auto& [expanded, pictures] : _expanded) {
        if (place <= expanded) break;
        const int picture = place - expanded - 1, count = int(pictures.size());
        if (picture < count) {
            // The last entry is the one for folding up, so it alone gets a handler.
            const bool isLast = picture == count - 1;
            return item.SetData(pictures[size_t(picture)],
                                isLast ? [=, this] { ExpandAllMaterials(expanded); } : std::function<void()>());
        }
        place -= count;
    }
    records::SceneProduct product = _dataList.at(place);
    if (product._state == int(MaterialFold::None)) return item.SetData(product);
    // Changes only the local copy; whether a stone is unfolded is known from `_expanded` alone.
    if (_expanded.contains(place)) product._state = int(MaterialFold::Expanded);
    item.SetData(product, [=, this] { ExpandAllMaterials(place); });
}

// Shows the pictures of a stone behind it, or folds them up again.
void ProductPanel::ExpandAllMaterials(int place) {
    // Erasing doubles as the test: if there was something to erase, the stone is now folded up,
    // otherwise its pictures are fetched.
    if (!_expanded.erase(place)) {
        const records::SceneProduct product = _dataList.at(place);
        IScene3dModel::Products pictures =
            IScene3dModel::Pictures("pm.prod_id = ?", {product._id.toInt()}, product._origin);
        for (size_t i = 0; i < pictures.size(); ++i) {
            pictures[i]._state = int(MaterialFold::Part);
            pictures[i]._serialNumber = QString::number(i + 1);
        }
        // One entry more than there are pictures, so 4 pictures take 5 cells, and a list of 30
        // stones then counts 35.
        pictures.emplace_back()._state = int(MaterialFold::PackUp);
        _expanded[place] = std::move(pictures);
    }
    int count = _dataList.count;
    for (const auto& [expanded, pictures] : _expanded) count += int(pictures.size());
    _loopList->SetCount(count, false);
}

// Leaves the grid empty, so the caller has to set the count afterwards. `_layoutType` changes
// first because the cell names depend on it.
void ProductPanel::SetLayout(GridViewLayoutType layout) {
    const bool isDefault = layout == GridViewLayoutType::Default;
    _layoutType = layout;
    _loopList->SetCount(0);
    _loopList->SetColumns(
        {.count = isDefault ? 3 : 2, .itemWidth = isDefault ? 156.0 : 229.0, .before = 2, .after = 2});
}

void ProductPanel::Searched(const QString& text) {
    // Leaving the field without a change asks nothing and keeps the chips as they are.
    if (text == _searched) return;
    Track("点击材质库搜索框");
    _chips->SetAllOff(true);
    Ask();
}

void ProductPanel::ForgetSearch() {
    _searchIfd->SetInputText({}, true);
    // Without this, typing the same text again would count as unchanged and be ignored.
    _searched.clear();
    _library->setProperty("asked", true);
}

void ProductPanel::AskForChoice() {
    // A text left in the field would win over the choices in Ask.
    _searchIfd->SetInputText({}, true);
    Ask();
}

void ProductPanel::Ask() {
    _searched = _searchIfd->InputText().trimmed();
    const ProductFilter filter{_type.Chosen(), _color.Chosen()};
    _library->setProperty("asked", !_searched.isEmpty() || filter.type || filter.color);
    // Filter and text are captured by value, so AskAgain repeats the question as it was asked,
    // even if the field or the drop-downs have changed since.
    Ask([this, filter, text = _searched] {
        text.isEmpty() ? filterSignal.Dispatch(filter) : searchSignal.Dispatch(text);
    });
}

void ProductPanel::Ask(std::function<void()> question) {
    _question = std::move(question);
    _question();
}

void ProductPanel::AskAgain() {
    if (!_question) return;
    // RefreshListView reads this flag, so it has an effect only on an answer dispatched while
    // `_question` is still running.
    _asksAgain = true;
    _question();
    _asksAgain = false;
}

}  // namespace scene
