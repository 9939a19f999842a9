#pragma once
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "net/DownloadTasks.h"

namespace models {

// Events that the tutorial (scene/guide) may wait for. The code in which one happens reports it in any case, and need
// not know whether the tutorial runs. The tutorial notices by itself which pages open and close.
enum class Moment {
    RoomAsked,  // the download of its package has been asked for
    RoomArrived,
    RoomMissed,
    LibraryOpened,  // the library of stones, in a room
    StoneTaken,     // out of the library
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

// Whether the tutorial runs. Films and hints for new users would only teach the same.
inline bool IsLed() {
    const int step = engine::Inject<IUserModel>()->SceneGuide();
    return step > 0 && step < 100;  // the tutorial ends at 100
}
// The kind of package whose download the tutorial shows. The first package in its list looks as if it had not come yet.
inline net::DownloadType practised = net::DownloadType::None;

inline bool followsLink = false;  // a tab opens because another page leads there: no tutorial begins then

}  // namespace models
