#pragma once
#include "engine/core/Inject.h"
#include "models/Signals.h"
#include "models/UserModel.h"

namespace models {

// The steps of the tutorial of the rooms, in their order. The number is kept, and names the step's panel in the
// template.
enum class GuideStep {
    None = 0,
    StartDownload = 1,
    Download = 2,
    OpenRoom = 3,
    OpenLibrary = 4,
    LibraryOpens = 5,
    TakeStone = 6,
    LayStone = 7,
    StoneLaid = 8,
    FourPieces = 9,
    OpenMatching = 14,
    MatchStone = 15,
    MatchFilled = 16,
    MatchFour = 17,
    MatchSingle = 18,
    LayMatch = 19,
    OpenSchemes = 20,
    DownloadScheme = 22,
    OpenScheme = 23,
    SchemeStone = 24,
    SchemeSlot = 25,
    ApplyScheme = 26,
    LayScheme = 27,
    ShowStones = 28,
    OpenStone = 29,
    LeaveStone = 30,
    ShareRoom = 31,
    ShareContact = 32,
    Choice = 33,
    Finished = 100
};
// Some steps are passed over.
constexpr GuideStep After(GuideStep step) {
    return step == GuideStep::FourPieces    ? GuideStep::OpenMatching
           : step == GuideStep::OpenSchemes ? GuideStep::DownloadScheme
                                            : GuideStep(int(step) + 1);
}

inline bool followsLink = false;  // a tab opens because a page leads there: nothing begins then

inline GuideStep CurrentStep() {
    return GuideStep(engine::Inject<IUserModel>()->SceneGuide());
}
inline bool IsAt(GuideStep step) {
    return CurrentStep() == step;
}
inline void GoTo(GuideStep step) {
    engine::Inject<IUserModel>()->SceneGuide = int(step);
}
// The user has done what this step asks for: the tutorial goes on, if that is where it stands.
inline void Done(GuideStep step) {
    if (IsAt(step)) engine::Inject<HideSceneGuideSignal2UI>()->Dispatch();
}
// It did not come to what the next step is about.
inline void Again(GuideStep step) {
    if (!IsAt(After(step))) return;
    GoTo(step);
    engine::Inject<ShowSceneGuideSignal2UI>()->Dispatch();
}

}  // namespace models
