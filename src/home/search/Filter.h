#pragma once
#include "engine/core/Inject.h"
#include "models/FilterModel.h"
#include "ui/ItemBase.h"
#include "ui/Views.h"

namespace home {

// A group of options on the filter page.
struct FilterGroup {
    records::FilterItemType type;
    QString title, all;  // `all`: the name of its option "全部" (all) outside of the page
    std::vector<data::TDict> options;
};
std::vector<FilterGroup> FilterGroups(records::FilterType target);

// Opens the filter page for scenes or for stones.
class OpenFilterCmd : public engine::Command {
    void Execute() override;
};

// Finds the rows that match at least one option in every group, and opens the page with the results.
class FilterCommand : public engine::Command {
    void Execute() override;
    engine::Task Run(records::FilterType target, std::vector<records::FilterPara> chosen, bool back);
    engine::Inject<models::IFilterModel> _model;
};

// The panel with the groups of options. It covers the page that is filtered.
class FilterView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QString title MEMBER _title NOTIFY filled)
    Q_PROPERTY(QStringList groups READ Titles NOTIFY filled)
 public:
    void OnCreate() override;
    void InitFilterType(records::FilterType target, std::vector<FilterGroup> groups,
                        const std::vector<records::FilterPara>& selected);

    engine::Signal<std::vector<records::FilterPara>> filterSignal;

 Q_SIGNALS:
    void filled();

 private:
    QStringList Titles() const;
    void Filter();

    QString _title;
    std::vector<FilterGroup> _groups;
};

class FilterMediator : public engine::MediatorOf<FilterView> {
    void OnRegister() override;

    engine::Task Load(std::vector<records::FilterPara> selected);
    engine::Inject<models::IFilterModel> _model;
};

// Shows the options of the last filter, in a template `FilterChips {}`. A tap removes an option and filters again.
class FilterChips : public ui::ItemBase {
    Q_OBJECT
    Q_PROPERTY(QStringList names MEMBER _names NOTIFY filled)
 public:
    Q_INVOKABLE void Remove(int place);
    Q_SIGNAL void filled();

 private:
    void OnCreate() override;
    QStringList _names;
    std::vector<std::pair<records::FilterItemType, QString>> _options;  // the option for each name
    engine::Inject<models::IFilterModel> _model;
};

}  // namespace home
