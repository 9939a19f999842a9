#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "models/SearchModel.h"
#include "models/StonePageModel.h"
#include "ui/LayoutControl.h"
#include "ui/View.h"

namespace home {

// The results of a search: the first ten of each kind, with a button that opens all. If there are none, the page
// recommends rooms and stones.
class SearchResultView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool nothing MEMBER _nothing NOTIFY changed)     // nothing was found
    Q_PROPERTY(QString missing MEMBER _missing NOTIFY changed)  // the word for which nothing was found
 public:
    void OnCreate() override;

    void ShowResult(std::shared_ptr<const models::SearchResult> result);
    void ShowRecommended(std::shared_ptr<const models::SearchResult> result, const QString& word);
    void RefreshScenes(const QStringList& ids);
    void RefreshStones(const QStringList& ids);

    Q_INVOKABLE void Search();  // called by the template when the user has finished typing a word

    engine::Signal<> sceneRecommendMoreSignal, stoneRecommendMoreSignal;
    engine::Signal<QString> searchSignal;

 Q_SIGNALS:
    void changed();

 private:
    void Wire(const QString& path, std::function<void()> action);
    engine::Task Fill(std::shared_ptr<const models::SearchResult> result, bool found);
    // Shows the cells from `first` to `end`; those before `first` are there already.
    void ShowScenes(const QString& section, const QStringList& ids, int first, int end);
    void ShowStones(const QString& section, const QStringList& ids, int first, int end);
    ui::LayoutControl* ShowSection(const QString& section, const QStringList& ids);

    bool _nothing = false;
    QString _missing;
    engine::Inject<models::IStonePageModel> _stones;
};

class SearchResultMediator : public engine::MediatorOf<SearchResultView> {
    void OnRegister() override;
    void OnRemove() override;

    engine::Task Recommend(QString word);

    std::shared_ptr<models::SearchResult> _result;
    // Recommended instead of results; the next ones to show come first.
    std::shared_ptr<models::SearchResult> _recommended;
    engine::Inject<models::ISearchModel> _model;
    engine::Inject<models::IStonePageModel> _stones;
    engine::Inject<models::IScenePageModel> _scenes;
};

}  // namespace home
