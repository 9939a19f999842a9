#pragma once
#include "catalogue/brands/Slabs.h"
#include "data/PaveRows.h"
#include "models/HomePageModel.h"
#include "ui/CellList.h"
#include "ui/View.h"

namespace home {

using Slabs = std::vector<records::DazIdeProduct>;

// The first tab of the main menu: banners, three rows of options, and the slabs of the catalogue that match these;
// below them the recommendations of the server.
class RecommendView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool filled MEMBER _filled NOTIFY changed)        // the slabs have come, or none matches
    Q_PROPERTY(bool options MEMBER _options NOTIFY changed)      // the options have come
    Q_PROPERTY(bool searching MEMBER _searching NOTIFY changed)  // the slabs do not match the latest choice yet
 public:
    void OnCreate() override;

    void RefreshAddList(const std::vector<records::BanerData>& banners);
    void ShowRecommended(std::vector<data::TRecommend> groups);
    void InitMenus(const records::QuickFilter& options);
    void ResetMenus();  // back to the options of the slabs on the page
    void ShowSlabs(const Slabs& slabs);
    void ShowChosen(const Slabs& slabs);  // these match the options that are chosen now
    bool IsFilled() const { return _filled; }
    void SetSearching(bool searching);
    catalogue::DazIdeAllDataRequestData Chosen() const;

    engine::Signal<> dazIdeListRequestSignal;  // the user has chosen another option
    Q_SIGNAL void retry();
    Q_SIGNAL void changed();

 private:
    ui::CellList* _list = nullptr;
    Slabs _slabs;
    struct Menu {
        const char* name;
        std::vector<data::TDict> options;
        QString shown;  // id of the option that the slabs on the page match
    };
    std::array<Menu, 3> _menus{{{"Color"}, {"Technology"}, {"Specs"}}};
    bool _filled = false, _options = false, _searching = false;
};

class RecommendMediator : public engine::MediatorOf<RecommendView> {
    void OnRegister() override;

    void Load();
    engine::Task Search();
    engine::Task _search;  // for the latest choice; earlier ones are stopped
    bool _chosen = false;  // the list shows the slabs of a choice, not all slabs
    engine::Inject<models::IHomePageModel> _home;
};

}  // namespace home
