#pragma once
#include "catalogue/stones/StoneCells.h"
#include "models/UserModel.h"
#include "ui/MenuBar.h"
#include "ui/View.h"
#include "util/Session.h"

namespace catalogue {

// The tab of stones: shows those of the platform by type, colour and order.
class StoneAllView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    void InitMenu(QStringView name, const std::vector<data::TDict>& entries, const QString& chosen = {});
    models::StoneQuery Chosen();  // the query for the chosen options
    StoneCells* Stones() const { return _stones; }

    engine::Signal<> stoneListRequestSignal;

 private:
    ui::MenuBar* Menu(QStringView name);
    StoneCells* _stones = nullptr;
};

class StoneAllMediator : public engine::MediatorOf<StoneAllView> {
    void OnRegister() override;

    void OfferTypes(QSet<QString> used, const QString& chosen);
    void Fill(bool reset = true);
    bool IsGuest() const { return !util::IsSignedIn(); }

    bool _chosen = false;
    engine::Inject<models::IStonePageModel> _model;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace catalogue
