#include "scene/commands/SceneLoadingView.h"

#include <QRandomGenerator>

#include "engine/core/Inject.h"
#include "engine/ui/Child.h"
#include "models/UserModel.h"
#include "scene/core/SceneMgr.h"
#include "ui/LoadServerImage.h"
#include "util/Util.h"

using namespace engine;

namespace scene {

void SceneLoadingView::OnCreate() {
    const QString banner = QStringLiteral("SceneLoadingBanner_%1").arg(1 + QRandomGenerator::global()->bounded(4));
    Child<ui::LoadServerImage>(this, u"SceneLoadingPannel/BannerImage")
        ->LoadAndSave(Inject<models::IUserModel>()->GetCommonFileUrl(banner),
                      util::PathIn(util::Util::ServerImagePath(), banner));
    Run();
}

Task SceneLoadingView::Run() {
    while (_percent < 100) {
        co_await NextFrame{};
        const auto load = SceneMgr::Instance()._loadingAsync;
        const int target = !load ? 0 : load->progress >= 0.9f ? 100 : int(load->progress * 100);
        if (_percent >= target) continue;
        ++_percent;
        Q_EMIT percentChanged();
    }
    if (const auto load = SceneMgr::Instance()._loadingAsync) load->held = false;
}

}  // namespace scene
