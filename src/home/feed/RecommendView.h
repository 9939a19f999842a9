#pragma once
#include "catalogue/brands/Slabs.h"
#include "data/PaveRows.h"
#include "models/HomePageModel.h"
#include "models/Signals.h"
#include "ui/CellList.h"
#include "ui/View.h"

namespace home {

using Slabs = std::vector<records::DazIdeProduct>;

// The first tab of the main menu: banners, three rows of options, and the slabs of the catalogue that fit them.
class RecommendView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool filled MEMBER _filled NOTIFY filledChanged)  // slabs have come, or none fits
 public:
    using BaseView::BaseView;
    void OnCreate() override;

    void RefreshAddList(const std::vector<records::BanerData>& banners);
    void InitMenus(const records::QuickFilter& options);
    void ShowSlabs(const Slabs& slabs);
    bool IsFilled() const { return _filled; }
    catalogue::DazIdeAllDataRequestData Chosen() const;

    engine::Signal<> dazIdeListRequestSignal;  // another option was chosen
    Q_SIGNAL void retry();
    Q_SIGNAL void filledChanged();

 private:
    ui::CellList* _list = nullptr;
    Slabs _slabs;
    bool _filled = false;
};

class RecommendMediator : public engine::MediatorOf<RecommendView> {
 public:
    void OnRegister() override;

 private:
    void Load();
    engine::Task Search();
    engine::Task _search;  // of the latest choice; the replies of others are void
    bool _chosen = false;  // something else than all slabs
    engine::Inject<models::IHomePageModel> _home;
};

}  // namespace home
