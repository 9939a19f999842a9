#include "scene/guide/Guides.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/DeviceModel.h"
#include "ui/ViewManager.h"
#include "util/UserDataModel.h"

using namespace engine;
using ui::ViewManager;

namespace scene {

void VrGuideView::OnCreate() {
    Child<UIButton>(this, u"Bg/Content/Button")->SetOnClick([this] {
        util::BeginnerGuide guide = util::UserDataModel::Guide();
        ++guide.VrHint;
        util::UserDataModel::Guide = guide;
        ViewManager::Instance().Close(this);
    });
}

void SplitGuideView::OnCreate() {
    Child<UIButton>(this, u"Frame/Content/EntrueBtn")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"Frame/Content/NoTipsBtn")->SetOnClick([this] {
        Inject<models::IDeviceModel>()->SplitGuide = 1;
        ViewManager::Instance().Close(this);
    });
}

}  // namespace scene
