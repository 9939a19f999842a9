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
// ever on them. One tap may start several; each tells its result when those before it have been heard.
class PictureCmd : public engine::TaskCommand {
 protected:
    PictureCmd();

    static engine::Task Settle(QObject* owner);  // until the stones that were laid last show
    // Until the user has read it.
    engine::Task Tell(const QString& message, const QString& title);
    engine::Task Tell(std::function<ui::TipsBox*()> open);

    // Nobody changes the room meanwhile: it lies under a mask with that text. Another call changes the text.
    void Cover(const QString& text);
    void Uncover();

    // The pictures of a design in the order of FilesOf; `_hasPictures` when all are on the disk. Where the view `turns`
    // between fixed angles, the cube's front is the middle of the room's own.
    engine::Task TakeDesign(QStringList files, bool turns);
    bool _hasPictures = false;
    const util::Session _session;  // a page that comes after its end would close the one for signing in

    // Writes a JPEG of that size on a worker; true when all of it is on the disk.
    static engine::Async<bool> Save(QImage picture, QString file, QSize size);

 private:
    engine::Task TakeFaces(QPointer<engine::Node> eye, QQuaternion ahead, QStringList files);
    QPointer<PictureCmd> _before;
    QPointer<QQuickItem> _mask;
    std::optional<models::ViewLock> _viewLock;  // as long as the mask shows
};

}  // namespace scene
