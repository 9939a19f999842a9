#pragma once
#include "catalogue/stones/StoneCells.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace catalogue {

// The page of new stones: banners, three featured ones, and all others by colour.
class StoneNewView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    void InitAddList(const std::vector<records::CustBanerData>& banners);
    void InitColorList(const std::vector<data::TDict>& colors);
    void InitSpecialList(const QStringList& ids);  // shows the first three
    models::StoneQuery Chosen();
    StoneCells* Stones() const { return _stones; }

    engine::Signal<> stoneListRequestSignal;

 private:
    StoneCells* _stones = nullptr;
    // _panel: everything above the stones; _head: its part that can be scrolled away.
    QQuickItem *_panel = nullptr, *_head = nullptr;
    engine::Inject<models::IStonePageModel> _model;
    engine::Inject<models::IUserModel> _user;
};

class StoneNewMediator : public engine::MediatorOf<StoneNewView> {
    void OnRegister() override;

    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
