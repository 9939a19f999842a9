#pragma once
#include "catalogue/stones/StoneCells.h"
#include "ui/View.h"

namespace catalogue {

// The user's favourite stones: those of the platform or, with `brands`, those of the brands. A stone disappears from
// the list when the user removes it from the favourites.
class StoneCollectAllView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool brands MEMBER _brands)
 public:
    void OnCreate() override;
    bool IsOfBrands() const { return _brands; }
    StoneCells* Stones() const { return _stones; }

 private:
    StoneCells* _stones = nullptr;
    bool _brands = false;
};

class StoneCollectAllMediator : public engine::MediatorOf<StoneCollectAllView> {
    void OnRegister() override;

    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
