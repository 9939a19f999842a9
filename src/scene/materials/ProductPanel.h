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

inline constexpr engine::Event<bool> IsDrange{"IS DRANGE"};  // a finger scrolls the grid
// Nothing lies over the grid that a button beside it would hide.
inline constexpr engine::Event<bool> Scene3dAddStoneBtn{"Scene3d Add Stone Btn"};

// What the tabs of the stone library share: a search field, drop-downs, chips, and a grid of stones that a finger takes
// into the room. A tab's template says what else stands there, and its mediator what the grid shows:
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
    void RefreshTypes(Options types);  // and the choice stays
    bool IsChoosingType() const { return _type.dropdown->IsOpen(); }
    // Once they are found; an earlier list that still comes is void.
    void RefreshListView(const IScene3dModel::Found& found, GridViewLayoutType layout);
    // Asks for what is searched for or, without that, chosen.
    void Ask();
    // Asks something else. Whatever was asked last is asked again when stones have come or gone.
    void Ask(std::function<void()> question);
    void AskAgain();  // and the list stays where it is

    engine::Signal<QString> searchSignal;
    engine::Signal<ProductFilter> filterSignal;

 Q_SIGNALS:
    void progressChanged();

 protected:
    void FollowStones();  // of a tab whose stones are downloaded
    struct Choice {
        engine::Dropdown* dropdown = nullptr;
        Options options;
        std::optional<ui::DropOption> Chosen() const;
        void Offer(Options options);
        void Choose(const QString& id);  // nothing is chosen when there is no such option
    };
    void AskForChoice();  // and no longer for a text
    void ForgetSearch();  // a tab shows stones of its own choice
    // A chip chooses with one touch; `choose` asks for that, and takes it back when the chip goes
    // out.
    void AddChip(const QString& name, bool isNew, std::function<void(bool on)> choose);
    void AddChip(const ui::DropOption& option, Choice& choice);
    static constexpr util::EventTracker Track{"材质库板块"};
    // The room stands still as long as the list is open; `tracked` reports that it opens.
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
    std::map<int, IScene3dModel::Products> _expanded;  // by place in the list: the pictures of that stone, behind it
    engine::Task _filling;
    QString _searched;
    records::SceneProduct _selected;  // its cell is used again for other stones
    std::function<void()> _question;
    bool _asksAgain = false, _isNew = false;  // the list that is looked for is another one than before
    int _progress = 0;
    GridViewLayoutType _layoutType = GridViewLayoutType::Default;
};

// Brings a tab into its place, and the answers into its grid.
template <class View>
class ProductPanelMediator : public engine::MediatorOf<View> {
 protected:
    // `page` is its name in reports.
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
