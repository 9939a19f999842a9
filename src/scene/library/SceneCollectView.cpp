#include "scene/library/SceneCollectView.h"
#include "models/SceneSignals.h"

using namespace engine;

namespace scene {

void SceneCollectMediator::OnRegister() {
    SceneListMediator::OnRegister();
    Inject<models::SceneCollectionSignal2UI>()->AddListener(this,
                                                            [this](const QString&, int) { Fill(Query(), false); });
}

}  // namespace scene
