/*
 * Runs the page where the user types a word, limits the search to scenes or stones, or picks a
 * former or popular word. The view keeps the chosen kind and dispatches it with the word to the
 * search command. The mediator copies the suggestion and both lists of words from the model, and
 * renews the history when a search adds to it. OnCreate has to come first, because it finds the
 * input field that other methods use.
 */
#include "home/search/SearchView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "home/search/SearchCommand.h"
#include "models/SearchSignals.h"
#include "models/WayBack.h"
#include "ui/ViewManager.h"
#include "util/EventTracker.h"

using namespace engine;
using records::SearchType;
using util::AnalyticsMgr;

namespace home {

namespace {

constexpr util::EventTracker Track{"全局搜索"};

}  // namespace

void SearchView::OnCreate() {
    _input = Child<UIInput>(this, u"InputField_search");
    const auto wire = [this](const QString& name, std::function<void()> action) {
        Child<UIButton>(this, name)->SetOnClick(std::move(action));
    };
    wire("SearchBtn", [this] { Search(); });
    wire("SearchAll/Viewport/Content/Btn_Scene", [this] { SearchOnly(SearchType::SCENE); });
    wire("SearchAll/Viewport/Content/Btn_Product", [this] { SearchOnly(SearchType::PRODUCT); });
    wire("SearchAll/Viewport/Content/Button_Clear", [this] {
        Track("清除历史搜索关键词");
        clearHisKeySignal.Dispatch();
    });
    wire("Button_return", [this] {
        Track("退出全局搜索");
        ui::ViewManager::Instance().Close(this);
    });
}

// When the user returns to the page, also from results, he can search for all kinds again.
void SearchView::OnActive() {
    // If the search was not limited, nothing is reset, so a word that is already in the field
    // stays there.
    if (_currSearchType == SearchType::ALL) return;
    _currSearchType = SearchType::ALL;
    _tip.clear();
    _input->SetInputText({}, true);
    Q_EMIT changed();
}

void SearchView::InitKey(const QString& suggested, bool write) {
    // The suggestion is only a placeholder and not text of the field. Search reads it back from
    // this property when the field is empty.
    _input->setProperty("placeholder", suggested);
    if (write) _input->SetFocused(true);
}

void SearchView::InitHisKeys(const QStringList& keys) {
    _hisKeys = keys;
    Q_EMIT changed();
}

void SearchView::InitHotKeys(const QStringList& keys) {
    _hotKeys = keys;
    Q_EMIT changed();
}

void SearchView::ShowWord(const QString& word) {
    _input->SetInputText(word, true);
}

void SearchView::SearchOnly(SearchType type) {
    // Every kind other than SCENE is treated as stones here; the two buttons pass only SCENE and
    // PRODUCT.
    const bool scenes = type == SearchType::SCENE;
    Track(scenes ? "进入搜索场景页面" : "进入搜索石材品种页面");
    _currSearchType = type;
    _tip = scenes ? QStringLiteral("温馨提示（请搜索风格、空间、编号、品种等关键字）")
                  : QStringLiteral("温馨提示（请搜索品种名称）");
    Q_EMIT changed();
    _input->SetFocused(true);
}

// Searches for the word in the field or, if it is empty, for the suggested one.
void SearchView::Search() {
    const QString word = _input->InputText();
    Track(_currSearchType == SearchType::ALL     ? "在全局搜索首页进行搜索"
          : _currSearchType == SearchType::SCENE ? "单独搜索场景案例"
                                                 : "单独搜索石材品种");
    Inject<models::SearchSignal2Cmd>()->Dispatch(_currSearchType,
                                                 word.isEmpty() ? _input->property("placeholder").toString() : word);
}

void SearchView::PressKey(const QString& key, bool hot) {
    Track(hot ? "使用热门搜索" : "使用历史搜索");
    // A word from either list searches all kinds, whatever `_currSearchType` holds.
    Inject<models::SearchSignal2Cmd>()->Dispatch(SearchType::ALL, key);
}

void SearchMediator::OnRegister() {
    // When the user comes back from a room, the results cover this page: then the keyboard must not open.
    View()->InitKey(_model->CurrKey, models::CameFrom() == records::EScenePage::None);
    View()->InitHisKeys(_model->HisKeys());
    View()->InitHotKeys(_model->HotKeys);
    View()->clearHisKeySignal.AddListener(this, [this] {
        _model->ClearHisKey();
        // The model has just been cleared, so the view gets an empty list without asking for the
        // keys again.
        View()->InitHisKeys({});
    });
    // SearchCommand sends this after it has stored the key and set NextSearchResult, so the
    // pointer is not null here. The field then also shows a word that was not typed, such as the
    // suggestion or one picked from a list.
    Inject<SearchHisKeyAddSignal2UI>()->AddListener(this, [this] {
        View()->InitHisKeys(_model->HisKeys());
        View()->ShowWord(_model->NextSearchResult->searchKey);
    });
    Track("打开全局搜索页面");
    AnalyticsMgr::TrackPage(this, QStringLiteral("搜索页面"));
}

}  // namespace home
