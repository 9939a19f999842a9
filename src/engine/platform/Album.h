#pragma once
#include <QStringList>

#include "engine/core/Events.h"
#include "engine/core/Task.h"

namespace engine {

inline constexpr Event<> PicturesNotCopied{"pictures not copied"};  // some could not be read, or found no room

// The device's photo album. On the desktop it is a folder among the user's pictures (Device::AlbumPath), and the user
// picks from all folders.
class Album {
 public:
    // Puts a copy of a picture or video into the album. True when it is there.
    static bool Save(const QString& file);

    // Lets the user pick pictures and puts copies of them into the folder. Their paths; none when the user cancels.
    static Async<QStringList> Pick(const QString& folder, int most = 1);
    // The same with a photo that the user takes now; where there is no camera he picks one.
    static Async<QStringList> Take(const QString& folder);
    // The next pick or photo gets these files, without a dialog.
    static void AnswerNextPick(const QStringList& files);
};

}  // namespace engine
