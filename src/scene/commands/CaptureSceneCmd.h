#pragma once
#include "scene/commands/PictureCmd.h"

namespace scene {

// Puts a picture of the open room into the photo album.
class CaptureSceneCmd : public PictureCmd {
 public:
    // Writes a picture of the open room into `file`. After a failure there is no such file.
    static engine::Task Take(QObject* owner, QString file, QSize size);

 private:
    engine::Task Run() override;
};

}  // namespace scene
