#pragma once
#include "engine/core/Inject.h"
#include "records/Pages.h"

namespace models {

// Actions that take place when a page closes. Its mediator asks for them in `OnRegister`:
//
//     models::SeeAll(this, records::ENewPage::StoneAll);
//     models::TrackTab(this, "品种按钮", "品种页面", "stone");

// Marks everything that was new on the page as seen.
void SeeAll(const engine::Mediator* opened, records::ENewPage page);

// Reports how long a tab of the main menu was open: under `button` when it opens, under `page` when it closes.
void TrackTab(const engine::Mediator* opened, const char* button, const char* page, const char* key);

}  // namespace models
