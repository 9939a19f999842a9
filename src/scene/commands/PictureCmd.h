#pragma once
#include <QImage>
#include <QQuaternion>

#include "engine/core/Inject.h"
#include "models/ViewLock.h"
#include "util/Session.h"

namespace engine {
class Node;
}
namespace ui {
class TipsBox;
}

namespace scene {

// A command that makes pictures of the open room. They are drawn beside the screen, so no page and no message box is
// ever on them. One tap may start several such commands; each shows its message only after the user has closed those of
// the commands before it.
class PictureCmd : public engine::TaskCommand {
 protected:
    PictureCmd();

    // Makes room for pictures, and waits until the stones that were laid last show.
    static engine::Task Settle(QObject* owner);
    // Shows a message, and waits until the user has closed it.
    engine::Task Tell(const QString& message, const QString& title);
    engine::Task Tell(std::function<ui::TipsBox*()> open);

    // Covers the room with a mask that shows `text`, so that the user cannot change the room meanwhile. Another call
    // changes the text.
    void Cover(const QString& text);
    void Uncover();

    // Takes the pictures of a design and writes them into `files`, which have the order of FilesOf. Then `_hasPictures`
    // tells whether all are on the disk. With `turns`, for a view that turns only between two angles, the front of the
    // cube is the view's middle, wherever the user looks.
    engine::Task TakeDesign(QStringList files, bool turns);
    bool _hasPictures = false;
    const util::Session _session;  // a page that opens after the session's end would close the one for signing in

    // Writes the picture as a JPEG of this size, on a worker; true when all of it is on the disk.
    static engine::Async<bool> Save(QImage picture, QString file, QSize size);

 private:
    engine::Task TakeFaces(QPointer<engine::Node> eye, QQuaternion ahead, QStringList files);
    QPointer<PictureCmd> _before;
    QPointer<QQuickItem> _mask;
    std::optional<models::ViewLock> _viewLock;  // locks the view as long as the mask shows
};

}  // namespace scene
