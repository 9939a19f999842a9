#pragma once
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Input.h"
#include "engine/ui/Toggle.h"
#include "models/ViewLock.h"
#include "scene/materials/ProductQueries.h"
#include "ui/View.h"
#include "util/EventTracker.h"

namespace scene {

class ItemCommon;

inline constexpr engine::Event<bool> IsDrange{"IS DRANGE"};  // whether a finger scrolls the grid
// Whether the button for adding a stone may show: it would hide a list that is open over the grid.
inline constexpr engine::Event<bool> Scene3dAddStoneBtn{"Scene3d Add Stone Btn"};

// The base of the tabs of the stone library: a search field, drop-downs, chips, and a grid of stones that a finger
// takes into the room. A tab's template says what else is there, and its mediator what the grid shows:
//
//     EnterpriseProductBase { ProductLibrary { emptyText: "还没有下载企业产品"; … } }
class ProductPanel : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(
        int progress MEMBER _progress NOTIFY progressChanged)  // percent of the stones that are still to be downloaded
 public:
    using Options = IScene3dModel::Options;
    void OnCreate() override;

    // "全部" stands before the options, and is chosen.
    void InitDropDowns(Options types, Options colors = {});
    void RefreshTypes(Options types);  // keeps the choice
    bool IsChoosingType() const { return _type.dropdown->IsOpen(); }
    // Shows the stones when they are found. An earlier list that is still being looked for is dropped.
    void RefreshListView(const IScene3dModel::Found& found, GridViewLayoutType layout);
    // Asks for the stones that match the search text or, without one, the choices.
    void Ask();
    // Asks another question. The last question is asked again when stones have come or gone.
    void Ask(std::function<void()> question);
    void AskAgain();  // asks the last question again; the list stays where it is

    engine::Signal<QString> searchSignal;
    engine::Signal<ProductFilter> filterSignal;

 Q_SIGNALS:
    void progressChanged();

 protected:
    void FollowStones();  // for a tab whose stones are downloaded
    struct Choice {
        engine::Dropdown* dropdown = nullptr;
        Options options;
        std::optional<ui::DropOption> Chosen() const;
        void Offer(Options options);
        void Choose(const QString& id);  // nothing is chosen when there is no such option
    };
    void AskForChoice();  // asks for the choices, and no longer for a text
    void ForgetSearch();  // call it when the tab shows stones of its own choice
    // Adds a chip, which chooses something with one touch. `choose` is called with true for this, and with false when
    // the chip goes out.
    void AddChip(const QString& name, bool isNew, std::function<void(bool on)> choose);
    void AddChip(const ui::DropOption& option, Choice& choice);
    static constexpr util::EventTracker Track{"材质库板块"};
    // Keeps the view of the room still as long as the list is open. Its opening is reported as `tracked`.
    void WatchList(engine::Dropdown* list, const QString& tracked);

    Choice _type, _color;

 private:
    void Watch(Choice& choice, QStringView name, const QString& tracked);
    void Searched(const QString& text);
    engine::Task Fill(IScene3dModel::Found found, GridViewLayoutType layout);
    void SetLayout(GridViewLayoutType layout);
    void Show(int cell, ItemCommon& item);
    void ExpandAllMaterials(int place);

    QQuickItem* _library = nullptr;
    engine::ToggleGroup* _chips = nullptr;  // all off after any other choice
    engine::RecyclingGrid* _loopList = nullptr;
    engine::UIInput* _searchIfd = nullptr;
    ProductList _dataList;
    std::map<int, IScene3dModel::Products> _expanded;  // pictures behind a stone, by the stone's place in the list
    engine::Task _filling;
    QString _searched;
    records::SceneProduct _selected;  // stored here, because the stone's cell is used again for others
    std::function<void()> _question;
    bool _asksAgain = false, _isNew = false;  // `_isNew`: the list that is being looked for is not the one that shows
    int _progress = 0;
    GridViewLayoutType _layoutType = GridViewLayoutType::Default;
};

// Puts a tab into its place, and the stones that were found into its grid.
template <class View>
class ProductPanelMediator : public engine::MediatorOf<View> {
 protected:
    // `page` is the tab's name in reports.
    void Show(const QString& page) {
        _page = page;
        ProductPanel* panel = this->View();
        _scene3dModel->SetPanel2RightRect(panel);
        _refresh->AddListener(this, [panel](const auto& found, auto layout) { panel->RefreshListView(found, layout); });
        util::AnalyticsMgr::TrackPageBegin(page);
    }
    void OnRemove() override { util::AnalyticsMgr::TrackPageEnd(_page); }

    engine::Inject<IScene3dModel> _scene3dModel;

 private:
    engine::Inject<SceneProducListRefreshViewSignal> _refresh;
    QString _page;
};

}  // namespace scene
