#include "home/search/Filter.h"

#include "data/Where.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "home/search/FoundViews.h"
#include "models/PageState.h"
#include "models/SceneWhere.h"
#include "models/SearchSignals.h"
#include "models/WayBack.h"
#include "ui/FilterItem.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using data::TDict, data::Where;
using records::FilterItemType, records::FilterPara, records::FilterType;
using ui::ViewManager;
using util::AnalyticsMgr;

namespace home {

namespace {

const QString kAll = QStringLiteral("0");

// The SQL condition for an option. A row may have several kinds of stone or room, as in ",5,7,".
QString ConditionOf(FilterItemType type) {
    switch (type) {
        case FilterItemType::PRODUCT_CATEGORY:
            return QString::fromUtf8(data::IsOf());
        case FilterItemType::PRODUCT_COLOR:
            return QStringLiteral("color_id = ?");
        case FilterItemType::CASE_FUNCTIONTYPE:
            return QStringLiteral("instr(function_id, ',' || ? || ',') > 0");
        case FilterItemType::CASE_TYPE:
            return QStringLiteral("type_id = ?");
        case FilterItemType::CASE_ENTERPRISE:
            return QStringLiteral("company_id = ?");
        case FilterItemType::CASE_STYLE:
            return QStringLiteral("style_id = ?");
        case FilterItemType::AI_TYPE:
        case FilterItemType::AI_STYLE:
            break;  // no row has these
    }
    return QStringLiteral("? is null");
}

void AddGroup(Where& where, const FilterPara& group) {
    if (group.idList.contains(kAll)) return;
    QStringList conditions;
    QVariantList values;
    for (const QString& id : group.idList) {
        conditions << ConditionOf(group.type);
        values << id;
    }
    if (!conditions.isEmpty()) where.Add('(' + conditions.join(u" or ").toUtf8() + ')', values);
}

}  // namespace

std::vector<FilterGroup> FilterGroups(FilterType target) {
    const Inject<models::IFilterModel> model;
    if (target == FilterType::product) {
        return {{FilterItemType::PRODUCT_CATEGORY, "类别", "全部类型", model->ProductCategoryList()},
                {FilterItemType::PRODUCT_COLOR, "色系", "全部色系", model->ProductColorList()}};
    }
    return {{FilterItemType::CASE_FUNCTIONTYPE, "功能", "全部功能", model->SceneFunctionList()},
            {FilterItemType::CASE_STYLE, "风格", "全部风格", model->SceneStyleList()},
            {FilterItemType::CASE_TYPE, "类型", "全部类型", model->SceneTypeList()}};
}

void OpenFilterCmd::Execute() {
    Inject<models::IFilterModel>()->SelectedFilterType = Arg<FilterType>();
    ViewManager::Instance().Open(ui::FilterViewUI());
}

void FilterCommand::Execute() {
    const bool back = models::CameFrom() == records::EScenePage::Filter;
    Hold(Run(Arg<FilterType>(), Arg<std::vector<FilterPara>>(), back));
}

// `back`: the user comes back from a room that he had opened in the results of this filter.
Task FilterCommand::Run(FilterType target, std::vector<FilterPara> chosen, bool back) {
    static int turn = 0;
    const int mine = ++turn;
    _model->SelectedFilterType = target;
    _model->FilterParaList = chosen;
    Where where;
    where.Add("deleted_at = 0");
    where.Add(target == FilterType::product ? "enter_id >= '' and stone_pitcture = 0" : data::kPublicRoom);
    if (target == FilterType::product) where.Add(data::kNotLocked);
    for (const FilterPara& group : chosen) AddGroup(where, group);

    const auto finding =
        target == FilterType::product
            ? where.Ids<data::TProduct>(QStringLiteral("created_at desc"))
            : where.Ids<data::TScene>(QStringLiteral("_top_time desc, _down_time desc, created_at desc"));
    const ui::UIType below = ViewManager::Instance().GetLastView();
    const QStringList found = co_await finding;
    // The user has chosen other options or opened another page meanwhile.
    if (mine != turn || ViewManager::Instance().GetLastView() != below) co_return;
    if (target == FilterType::product) {
        _model->FilterProductList = found;
        ViewManager::Instance().OpenHideLast(ui::ProductFilterResultUI());
        co_return;
    }
    _model->FilterSceneList = found;
    ViewManager::Instance().OpenHideLast(ui::FilterResultViewUI());
    auto page =
        qobject_cast<FoundScenesView*>(ui::UIManager::Instance().ContainsKey(ui::FilterResultViewUI().ViewType));
    if (page && back) page->Scenes()->MoveTo(models::PageState::openedScene);
}

void FilterView::OnCreate() {
    Child<UIButton>(this, u"Right/Bottom/Button_cancel")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"Right/Bottom/Button_enture")->SetOnClick([this] { Filter(); });
}

void FilterView::InitFilterType(FilterType target, std::vector<FilterGroup> groups,
                                const std::vector<FilterPara>& selected) {
    _title = target == FilterType::product ? QStringLiteral("筛选石材") : QStringLiteral("筛选场景");
    _groups = std::move(groups);
    Q_EMIT filled();  // the template makes an item for each group
    for (size_t i = 0; i < _groups.size(); ++i) {
        const auto before = std::find_if(selected.begin(), selected.end(),
                                         [&](const FilterPara& para) { return para.type == _groups[i].type; });
        Child<ui::FilterItem>(this, QStringLiteral("Right/ScrollView/Viewport/Content/%1").arg(i))
            ->Init(_groups[i].options, before == selected.end() ? QStringList() : before->idList);
    }
}

QStringList FilterView::Titles() const {
    QStringList titles;
    for (const FilterGroup& group : _groups) titles << group.title + QStringLiteral("筛选");
    return titles;
}

void FilterView::Filter() {
    AnalyticsMgr::TrackEventWithLabel("场景体验", "使用全局筛选");
    std::vector<FilterPara> chosen;
    for (size_t i = 0; i < _groups.size(); ++i) {
        const QStringList ids =
            Child<ui::FilterItem>(this, QStringLiteral("Right/ScrollView/Viewport/Content/%1").arg(i))->SelectedList();
        if (!ids.isEmpty()) chosen.push_back({_groups[i].type, ids.contains(kAll) ? QStringList{kAll} : ids});
    }
    filterSignal.Dispatch(chosen);
}

void FilterMediator::OnRegister() {
    if (!View()->Given<bool>()) _model->FilterParaList.clear();
    Load(_model->FilterParaList);
    View()->filterSignal.AddListener(this, [this](const std::vector<FilterPara>& chosen) {
        Inject<models::FilterSignal2Cmd>()->Dispatch(_model->SelectedFilterType, chosen);
    });
    AnalyticsMgr::TrackPage(this, QStringLiteral("全局场景筛选页面"));
}

// Leaves out kinds of rooms that no scene has.
Task FilterMediator::Load(std::vector<FilterPara> selected) {
    const FilterType target = _model->SelectedFilterType;
    std::vector<FilterGroup> groups = FilterGroups(target);
    if (target == FilterType::Scene) {
        QStringList used = co_await models::SceneWhere::Distinct("function_id");
        if (!used.isEmpty()) used << kAll;
        std::erase_if(groups.front().options, [&](const TDict& option) { return !used.contains(option.id); });
    }
    std::erase_if(groups, [](const FilterGroup& group) { return group.options.empty(); });
    View()->InitFilterType(target, std::move(groups), selected);
}

void FilterChips::OnCreate() {
    const auto groups = FilterGroups(_model->SelectedFilterType);
    for (const FilterPara& para : _model->FilterParaList) {
        const auto group =
            std::find_if(groups.begin(), groups.end(), [&](const FilterGroup& g) { return g.type == para.type; });
        if (group == groups.end()) continue;
        for (const TDict& option : group->options) {
            if (!para.idList.contains(option.id)) continue;
            _names << (option.id == kAll ? group->all : option.name);
            _options.emplace_back(para.type, option.id);
        }
    }
    Q_EMIT filled();
}

void FilterChips::Remove(int place) {
    const auto& [type, id] = _options.at(size_t(place));
    std::vector<FilterPara> chosen = _model->FilterParaList;
    for (FilterPara& para : chosen) {
        if (para.type == type) para.idList.removeAll(id);
    }
    Inject<models::FilterSignal2Cmd>()->Dispatch(_model->SelectedFilterType, chosen);
}

}  // namespace home
