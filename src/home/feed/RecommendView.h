#pragma once
#include "catalogue/brands/Slabs.h"
#include "data/PaveRows.h"
#include "models/HomePageModel.h"
#include "models/Signals.h"
#include "ui/CellList.h"
#include "ui/View.h"

namespace home {

using Slabs = std::vector<records::DazIdeProduct>;

// The first tab of the main menu: banners, three rows of options, and the slabs of the catalogue that fit them; below
// them what the server recommends.
class RecommendView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool filled MEMBER _filled NOTIFY changed)        // slabs have come, or none fits
    Q_PROPERTY(bool options MEMBER _options NOTIFY changed)      // by which they can be chosen have come
    Q_PROPERTY(bool searching MEMBER _searching NOTIFY changed)  // what is shown is not what was chosen last
 public:
    void OnCreate() override;

    void RefreshAddList(const std::vector<records::BanerData>& banners);
    void ShowRecommended(std::vector<data::TRecommend> groups);
    void InitMenus(const records::QuickFilter& options);
    void ResetMenus();  // to what was chosen for the slabs that are shown
    void ShowSlabs(const Slabs& slabs);
    void ShowChosen(const Slabs& slabs);  // they fit the options that are chosen now
    bool IsFilled() const { return _filled; }
    void SetSearching(bool searching);
    catalogue::DazIdeAllDataRequestData Chosen() const;

    engine::Signal<> dazIdeListRequestSignal;  // another option was chosen
    Q_SIGNAL void retry();
    Q_SIGNAL void changed();

 private:
    ui::CellList* _list = nullptr;
    Slabs _slabs;
    struct Menu {
        const char* name;
        std::vector<data::TDict> options;
        QString shown;  // the one that the slabs on the page fit
    };
    std::array<Menu, 3> _menus{{{"Color"}, {"Technology"}, {"Specs"}}};
    bool _filled = false, _options = false, _searching = false;
};

class RecommendMediator : public engine::MediatorOf<RecommendView> {
    void OnRegister() override;

    void Load();
    engine::Task Search();
    engine::Task _search;  // of the latest choice; the replies of others are void
    bool _chosen = false;  // the list shows a choice, not all slabs
    engine::Inject<models::IHomePageModel> _home;
};

}  // namespace home
