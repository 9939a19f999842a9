#include "home/MovablePopUpView.h"

#include "engine/platform/Share.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/AppSignals.h"
#include "models/DeviceModel.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "util/Util.h"

using namespace engine;
using util::Util;

namespace home {

void MovablePopUpView::OnCreate() {
    Child<UIButton>(this, u"Frame/CancelBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"Frame/GoToBtn")->SetOnClick([this] { GoTo(); });
}

// The advert only appears, and counts as shown, when its picture has been loaded. Otherwise it is tried again at
// another start.
void MovablePopUpView::InitAdvert(const QString& picture, const QString& goToPath) {
    _goToPath = goToPath;
    setOpacity(0);  // transparent instead of hidden, as a hidden picture would not be fetched
    setEnabled(false);
    Child<ui::UIRawImage>(this, u"Frame/Image")
        ->LoadAndSave(picture, util::PathIn(Util::ServerImagePath(), QStringLiteral("HomePopupAd")),
                      {.complete = [this](bool ok) {
                          if (!ok) return ui::ViewManager::Instance().Close(this);
                          setOpacity(1);
                          setEnabled(true);
                          Inject<models::IDeviceModel>()->AdvertShown = 1;
                      }});
}

// Opens the target of the advert: a tab of the main menu, a web page, or nothing.
void MovablePopUpView::GoTo() {
    const QString path = _goToPath;
    ui::ViewManager::Instance().Close(this);
    if (QStringList{"furniture", "stone", "landscape", "DazIde"}.contains(path))
        Events::Broadcast(models::JumpInterface, path);
    else if (!path.isEmpty() && path != u"0")
        OpenInBrowser(path);
}

}  // namespace home
