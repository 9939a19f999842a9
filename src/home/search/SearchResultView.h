#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "models/SearchModel.h"
#include "models/StonePageModel.h"
#include "ui/LayoutControl.h"
#include "ui/View.h"

namespace home {

// What a search has found: the first ten of each kind, with a way to all. When it is nothing, what may please instead.
class SearchResultView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool nothing MEMBER _nothing NOTIFY changed)     // was found
    Q_PROPERTY(QString missing MEMBER _missing NOTIFY changed)  // the word for which there is nothing
 public:
    void OnCreate() override;

    void ShowResult(std::shared_ptr<const models::SearchResult> result);
    void ShowRecommended(std::shared_ptr<const models::SearchResult> result, const QString& word);
    void RefreshScenes(const QStringList& ids);
    void RefreshStones(const QStringList& ids);

    Q_INVOKABLE void Search();  // the template calls it when the field's word is complete

    engine::Signal<> sceneRecommendMoreSignal, stoneRecommendMoreSignal;
    engine::Signal<QString> searchSignal;

 Q_SIGNALS:
    void changed();

 private:
    void Wire(const QString& path, std::function<void()> action);
    engine::Task Fill(std::shared_ptr<const models::SearchResult> result, bool found);
    // The cells from `first` to `end`; those before stand already.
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
    std::shared_ptr<models::SearchResult> _recommended;  // the next ones stand first
    engine::Inject<models::ISearchModel> _model;
    engine::Inject<models::IStonePageModel> _stones;
    engine::Inject<models::IScenePageModel> _scenes;
};

}  // namespace home
