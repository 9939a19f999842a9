#pragma once
#include "models/SearchModel.h"
#include "ui/CellList.h"
#include "ui/View.h"

namespace scene {

// Which stone is in a photo: the photo, and below it the stones of the catalogue that look like it.
class IdentifyView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(Phase phase MEMBER _phase NOTIFY phaseChanged)
 public:
    // Unsure: what was found is hardly similar.
    enum Phase { Searching, Found, Unsure, Nothing, Failed };
    Q_ENUM(Phase)
    void OnCreate() override;

    void ShowPhoto(const QString& photo);  // a search begins
    void ReshSearchData(const models::SearchResult& result);
    void ShowFailure() { Enter(Failed); }

    Q_INVOKABLE void ReturenOnClick();
    Q_SIGNAL void phaseChanged();

 private:
    void Enter(Phase phase);
    engine::Task RemakeOnClick();

    Phase _phase = Searching;
    ui::CellList* _list = nullptr;
    QStringList _products;
    std::vector<double> _similarities;  // one a product
};

// Searches while its page is open. Another photo has a page of its own: the answer to the one before is void.
class IdentifyMediator : public engine::MediatorOf<IdentifyView> {
    void OnRegister() override;
    void OnRemove() override;

    engine::Task Search();
    QString _photo;  // a copy for this page
    engine::Inject<models::ISearchModel> _model;
};

}  // namespace scene
