#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Input.h"
#include "models/SearchModel.h"
#include "ui/View.h"

namespace home {

// The page where a search begins. It has a field, the user's former words, words that many users search for, and two
// buttons for searching only scenes or only stones.
class SearchView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QStringList hisKeys MEMBER _hisKeys NOTIFY changed)
    Q_PROPERTY(QStringList hotKeys MEMBER _hotKeys NOTIFY changed)
    // A hint about useful words, when only one kind is searched; else empty.
    Q_PROPERTY(QString tip MEMBER _tip NOTIFY changed)
 public:
    void OnCreate() override;
    void OnActive() override;

    void InitKey(const QString& suggested, bool write);
    void InitHisKeys(const QStringList& keys);
    void InitHotKeys(const QStringList& keys);
    void ShowWord(const QString& word);  // the last word that was searched for, also on the page of results

    // Called by the template.
    Q_INVOKABLE void Search();
    Q_INVOKABLE void PressKey(const QString& key, bool hot);

    engine::Signal<> clearHisKeySignal;

 Q_SIGNALS:
    void changed();

 private:
    void SearchOnly(records::SearchType type);

    engine::UIInput* _input = nullptr;
    records::SearchType _currSearchType = records::SearchType::ALL;
    QStringList _hisKeys, _hotKeys;
    QString _tip;
};

class SearchMediator : public engine::MediatorOf<SearchView> {
    void OnRegister() override;

    engine::Inject<models::ISearchModel> _model;
};

}  // namespace home
