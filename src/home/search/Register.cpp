/*
 * Connects the search and filter classes to the names and signals through which other code reaches
 * them. Pages are bound together with their mediators, smaller parts are registered as templates,
 * and each signal gets the command that answers it.
 */
#include "home/Register.h"

#include "engine/ui/Templates.h"
#include "home/search/Filter.h"
#include "home/search/FoundViews.h"
#include "home/search/SearchCommand.h"
#include "home/search/SearchResultView.h"
#include "home/search/SearchView.h"
#include "models/SearchSignals.h"

namespace home {

void BindSearch(engine::Context& context) {
    using engine::Templates;
    BindPage<SearchView, SearchMediator>(context, "SearchBase");
    BindPage<SearchResultView, SearchResultMediator>(context, "SearchResultBase");
    BindPage<FoundScenesView, FoundScenesMediator>(context, "FoundScenesBase");
    BindPage<FoundStonesView, FoundStonesMediator>(context, "FoundStonesBase");
    BindPage<FilterView, FilterMediator>(context, "FilterBase");
    // The chips have no mediator; they inject the filter model themselves.
    Templates::Register<FilterChips>("FilterChipsBase");
    // These three parts have no C++ class here, so they are registered by the path of their QML
    // file.
    Templates::RegisterFile("ResultSection", QStringLiteral("UI/HomePage/SearchPage/Item/ResultSection.qml"));
    Templates::RegisterFile("ResultTop", QStringLiteral("UI/HomePage/SearchPage/Item/ResultTop.qml"));
    Templates::RegisterFile("FilterTop", QStringLiteral("UI/HomePage/FilterPage/Items/FilterTop.qml"));
    // The values dispatched with a signal are the arguments that its command reads: this one
    // carries the type and the word, as SearchCommand::Execute expects.
    context.BindCommands<models::SearchSignal2Cmd, SearchCommand>();
    context.BindCommands<models::SearchMainSignal2Cmd, SearchMainCmd>();
    context.BindCommands<models::SearchGlobalKeySyncSignal2Cmd, SearchGlobalKeySyncCmd>();
    context.BindCommands<models::SearchHotKeySyncCmdSignal2Cmd, SearchHotKeySyncCmd>();
    context.BindCommands<models::OpenFilterSignal2Cmd, OpenFilterCmd>();
    context.BindCommands<models::FilterSignal2Cmd, FilterCommand>();
}

}  // namespace home
