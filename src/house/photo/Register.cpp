#include "house/Register.h"

#include "engine/scene/World.h"
#include "engine/ui/Templates.h"
#include "house/photo/DownloadEnterpriseProductView.h"
#include "house/photo/PhotoScene.h"

namespace house {

void BindPhoto(engine::Context& context) {
    BindPage<DownloadEnterpriseProductView, DownloadEnterpriseProductMediator>(context, "DiyImageBase");
    engine::World::Instance().AddBuilder(QStringLiteral("DiyImage"),
                                         [](engine::Scene* scene) { new PhotoScene(scene); });
}

}  // namespace house
