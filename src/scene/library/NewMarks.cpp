#include "scene/library/NewMarks.h"

#include "data/SqlMgr.h"
#include "engine/core/Inject.h"
#include "models/HomePageModel.h"
#include "util/TimeUtil.h"

namespace scene {

int RefreshNewMask(std::vector<data::TScene>& scenes) {
    constexpr qint64 kDay = 86400;
    const QStringList unseen = engine::Inject<models::IHomePageModel>()->GetNewList(records::ENewPage::SceneAll);
    const qint64 now = util::TimeUtil::GetTimeStamp(true);
    QVariantList old;
    int count = 0;
    for (data::TScene& scene : scenes) {
        scene._is_see = !unseen.contains(scene.id);
        const qint64 end = scene._is_down == 1 ? scene._down_time + 7 * kDay : scene.created_at + 90 * kDay;
        if (scene._is_new == 0 && end < now) {
            scene._is_new = 1;
            old << scene.id;
        }
        if (!scene._is_see && scene._is_down == 0) ++count;
    }
    if (!old.isEmpty()) {
        const QString marks = QStringList(old.size(), QStringLiteral("?")).join(u',');
        data::SqlMgr::Instance().Execute(QStringLiteral("update TScene set _is_new = 1 where id in (%1)").arg(marks),
                                         old);
    }
    return count;
}

}  // namespace scene
