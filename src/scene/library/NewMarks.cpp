#include "scene/library/NewMarks.h"

#include "engine/core/Inject.h"
#include "models/HomePageModel.h"

namespace scene {

int RefreshNewMask(const models::Scenes& scenes, records::ENewPage page) {
    const QStringList ids = engine::Inject<models::IHomePageModel>()->GetNewList(page);
    const QSet<QString> unseen(ids.begin(), ids.end());
    data::TScene::CalculationNew(scenes);
    int count = 0;
    for (const auto& scene : scenes) {
        scene->_is_see = !unseen.contains(scene->id);
        if (!scene->_is_see && scene->_is_down == 0) ++count;
    }
    return count;
}

}  // namespace scene
