#pragma once
#include "models/SearchModel.h"
#include "ui/CellList.h"
#include "ui/View.h"

namespace scene {

// Which stone is in a photo: the photo, and below it the stones of the catalogue that look like it. It searches while
// it is open. Another photo has a page of its own: the answer to the one before is void.
class IdentifyView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(Phase phase MEMBER _phase NOTIFY phaseChanged)
 public:
    // Unsure: what was found is hardly similar.
    enum Phase { Searching, Found, Unsure, Nothing, Failed };
    Q_ENUM(Phase)
    ~IdentifyView() override;

    Q_INVOKABLE void ReturenOnClick();
    Q_INVOKABLE void TryAgain() { Search(); }
    Q_SIGNAL void phaseChanged();

 private:
    void OnCreate() override;
    void Enter(Phase phase);
    engine::Task Search();
    void ShowPhoto();  // a search begins
    void ReshSearchData(const models::SearchResult& result);
    engine::Task RemakeOnClick();

    Phase _phase = Searching;
    ui::CellList* _list = nullptr;
    QString _photo;  // a copy for this page
    QStringList _products;
    std::vector<double> _similarities;  // one a product
    engine::Inject<models::ISearchModel> _model;
};

}  // namespace scene
