#pragma once
#include <functional>

#include "records/Pages.h"

namespace models {

// The page that listed the room which the user has just left; None when the user comes from elsewhere. The list on that
// page then shows the same as before.
records::EScenePage CameFrom();

// Opens the pages again that lay over a tab when the room was tapped there: a search, a filter, the page of a stone.
// Every page that is a tab of the main menu calls it last in its OnRegister, when its own list stands. After that,
// CameFrom() returns None.
void LeadBack();

// The page that the scenes on a stone's page lead back to: a search that lies below it, or the list of all stones.
records::EScenePage StoneScenes();

// Asks the user before the work in the open room is lost; `leave` is called when the user agrees.
void AskToLeaveRoom(std::function<void()> leave);

}  // namespace models
