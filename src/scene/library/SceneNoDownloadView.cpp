#include "scene/library/SceneNoDownloadView.h"

#include "engine/ui/Child.h"
#include "net/Arrivals.h"
#include "scene/library/Commands.h"

using namespace engine;

namespace scene {

void SceneNoDownloadMediator::OnRegister() {
    SceneListMediator::OnRegister();
    Child<UIButton>(View(), u"ProductScrollView/FilterPanel/DownloadBtn")->SetOnClick([this] {
        View()->Scenes()->WithAll([this](const QStringList& ids) {
            Inject<SceneBatchDownSignal2Cmd>()->Dispatch({ids, _order, _type});
        });
    });
    net::FollowArrived(this, net::DownloadType::Scene,
                       [list = View()->Scenes()](const QString& id) { list->Remove(id); });
}

void SceneNoDownloadMediator::InitMenus() {
    InitMenu(u"Order", _model->GetOrderList(), _order);
    InitMenu(u"Type", _model->GetFunctionList(false), _type);
}

Ids SceneNoDownloadMediator::Query() {
    return _model->GetSceneAllList({.type = _type, .order = _order, .down = 0});
}

}  // namespace scene
