#pragma once
#include <functional>

#include "records/Pages.h"

namespace models {

// The page that listed the room which the user has just left; None for who comes from elsewhere. A list that is this
// page shows what it showed before.
records::EScenePage CameFrom();

// Opens again what stood over a tab when the room was tapped there: a search, a filter, the page of a stone. Every page
// that is a tab of the main menu calls it last in its OnRegister, when its own list stands; the way back then ends.
void LeadBack();

// The page that the scenes on a stone's page lead back to: a search that lies below it, or the list of all stones.
records::EScenePage StoneScenes();

// Asks before what was laid in the open room is lost; `leave` is called when the user agrees.
void AskToLeaveRoom(std::function<void()> leave);

}  // namespace models
