#pragma once
#include <QImage>

#include "engine/core/Inject.h"

namespace ui {
class TipsBox;
}

namespace scene {

// A command that makes pictures of the open room. They are drawn beside the screen, so no page and no message box is
// ever on them. One tap may start several; each tells its result when those before it have been heard.
class PictureCmd : public engine::Command {
 protected:
    PictureCmd();

    engine::Task Settle();                              // until the stones that were laid last show
    // Until the user has read it.
    engine::Task Tell(const QString& message, const QString& title);
    engine::Task Tell(std::function<ui::TipsBox*()> open);

    // Writes a JPEG of that size on a worker; true when all of it is on the disk.
    static engine::Async<bool> Save(QImage picture, QString file, QSize size);

 private:
    QPointer<PictureCmd> _before;
};

}  // namespace scene
