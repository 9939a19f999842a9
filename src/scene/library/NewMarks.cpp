#include "scene/library/NewMarks.h"

#include "data/SqlMgr.h"
#include "engine/core/Inject.h"
#include "models/HomePageModel.h"
#include "scene/library/ScenePageModel.h"
#include "util/TimeUtil.h"

namespace scene {

int RefreshNewMask(const std::vector<models::ScenePtr>& scenes) {
    constexpr qint64 kDay = 86400;
    const QStringList ids = engine::Inject<models::IHomePageModel>()->GetNewList(records::ENewPage::SceneAll);
    const QSet<QString> unseen(ids.begin(), ids.end());
    const qint64 now = util::TimeUtil::GetTimeStamp(true);
    QStringList old;
    int count = 0;
    for (const auto& scene : scenes) {
        scene->_is_see = !unseen.contains(scene->id);
        const qint64 end = scene->_is_down == 1 ? scene->_down_time + 7 * kDay : scene->created_at + 90 * kDay;
        if (scene->_is_new == 0 && end < now) {
            scene->_is_new = 1;
            old << scene->id;
        }
        if (!scene->_is_see && scene->_is_down == 0) ++count;
    }
    if (!old.isEmpty()) {
        data::SqlMgr::Instance().Execute(
            QStringLiteral("update TScene set _is_new = 1 where instr(?, ',' || id || ',') > 0"), {Joined(old)});
    }
    return count;
}

}  // namespace scene
