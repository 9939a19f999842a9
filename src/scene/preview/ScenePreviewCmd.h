#pragma once
#include "data/SceneRows.h"
#include "engine/core/Inject.h"
#include "models/HomePageModel.h"

namespace scene {

// Where a scene's preview package is unpacked: six faces of a panorama, "_f.jpg", "_b", "_l", "_r", "_u" and "_d", and
// one picture, "_pic.jpg". Empty when the scene has none.
QString PreviewFolder(const data::TScene& scene);

// Shows a scene before it is downloaded. Its preview, a small package, is fetched once.
class ScenePreviewCmd : public engine::Command {
    void Execute() override { Hold(Run(Arg<data::TScene>())); }
    engine::Task Run(data::TScene scene);
    engine::Inject<models::IHomePageModel> _homePageModel;
};

}  // namespace scene
