#pragma once
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "net/DownloadTasks.h"

namespace models {

// What has just happened. Whoever has to do with it tells it, and asks nothing: the tutorial (scene/guide) knows what
// it waits for. It sees by itself which pages open and close.
enum class Moment {
    RoomAsked,  // its package
    RoomArrived,
    RoomMissed,
    LibraryOpened,  // of stones, in a room
    StoneTaken,     // out of it
    StoneReleased,  // wherever it fell
    StoneLaid,      // on a surface, or as a pattern
    FourPieceLaid,
    StoneMatched,
    FourMatched,
    SchemeArrived,
    SchemeFilled,
    StonesMarked,
    NothingMarked,
    RoomShared
};
inline constexpr engine::Event<Moment> Happened{"Moment"};
inline void Tell(Moment moment) {
    engine::Events::Broadcast(Happened, moment);
}

// The tutorial runs: films and hints for newcomers would teach the same.
inline bool IsLed() {
    const int step = engine::Inject<IUserModel>()->SceneGuide();
    return step > 0 && step < 100;  // where it ends
}
// It shows how one of these is downloaded: the first in their list stands there as if it had not come yet.
inline net::DownloadType practised = net::DownloadType::None;

inline bool followsLink = false;  // a tab opens because a page leads there: nothing begins then

}  // namespace models
