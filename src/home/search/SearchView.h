#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Input.h"
#include "models/SearchModel.h"
#include "ui/View.h"

namespace home {

// Where a search starts: a field, what was searched before, what many search for, and two ways to search for one kind
// only.
class SearchView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QStringList hisKeys MEMBER _hisKeys NOTIFY changed)
    Q_PROPERTY(QStringList hotKeys MEMBER _hotKeys NOTIFY changed)
    Q_PROPERTY(QString tip MEMBER _tip NOTIFY changed)  // what to write when only one kind is searched; else empty
 public:
    void OnCreate() override;
    void OnActive() override;

    void InitKey(const QString& suggested, bool write);
    void InitHisKeys(const QStringList& keys);
    void InitHotKeys(const QStringList& keys);
    void ShowWord(const QString& word);  // the last one that was searched for, also among the results

    // What its template calls.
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
