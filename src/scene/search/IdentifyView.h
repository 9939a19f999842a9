#pragma once
#include "models/SearchModel.h"
#include "ui/CellList.h"
#include "ui/View.h"

namespace scene {

// Finds the stone that is in a photo: shows the photo, and below it the stones of the catalogue that look like it. The
// search runs while the page is open. Another photo gets a page of its own, so that an answer for the last one is
// ignored.
class IdentifyView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(Phase phase MEMBER _phase NOTIFY phaseChanged)
 public:
    // Unsure: the stones that were found are hardly similar.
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
    void ShowPhoto();  // called when a search begins
    void ReshSearchData(const models::SearchResult& result);
    engine::Task RemakeOnClick();

    Phase _phase = Searching;
    ui::CellList* _list = nullptr;
    QString _photo;  // file of the photo, a copy for this page
    QStringList _products;
    std::vector<double> _similarities;  // one for each product
    engine::Inject<models::ISearchModel> _model;
};

}  // namespace scene
