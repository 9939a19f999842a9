#pragma once
#include "data/SceneRows.h"
#include "engine/core/Inject.h"

namespace scene {

// The folder of a scene's unpacked preview package: six faces of a panorama, "_f.jpg", "_b", "_l", "_r", "_u" and "_d",
// and one picture, "_pic.jpg". Empty when the scene has none.
QString PreviewFolder(const data::TScene& scene);

// Shows a scene before it is downloaded. Its preview, a small package, is fetched once.
class ScenePreviewCmd : public engine::Command {
    void Execute() override { Hold(Run(Arg<data::TScene>(), Arg<bool>())); }
    engine::Task Run(data::TScene scene, bool isShared);
};

}  // namespace scene
