#pragma once
#include "scene/commands/PictureCmd.h"

namespace scene {

// Puts a picture of the open room into the photo album.
class CaptureSceneCmd : public PictureCmd {
 public:
    // Its picture is in the file then; after a failure there is none.
    static engine::Task Take(QObject* owner, QString file, QSize size);

 private:
    engine::Task Run() override;
};

}  // namespace scene
