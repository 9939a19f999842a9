#pragma once
#include <QStringList>

#include "engine/core/Events.h"
#include "engine/core/Task.h"

namespace engine {

inline constexpr Event<> PicturesNotCopied{"pictures not copied"};  // some pictures could not be read, or found no room

// The device's photo album. On the desktop it is a folder among the user's pictures (Device::AlbumPath), and the user
// picks from all folders.
class Album {
 public:
    // Puts a copy of a picture or video into the album. True when it is there.
    static bool Save(const QString& file);

    // Lets the user pick up to `most` pictures and puts copies of them into `folder`. Gives the paths of the copies,
    // none when the user cancels.
    static Async<QStringList> Pick(const QString& folder, int most = 1);
    // The same for one photo that the user takes now, or picks where there is no camera.
    static Async<QStringList> Take(const QString& folder);
    // Makes the next Pick or Take use these files without a dialog. For tests.
    static void AnswerNextPick(const QStringList& files);
};

}  // namespace engine
