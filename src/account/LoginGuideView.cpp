/*
 * Opens the guide film if the user model has one, and lets both buttons close the page.
 */
#include "account/LoginGuideView.h"

#include "engine/platform/Video.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "ui/ViewManager.h"
#include "util/AppConst.h"

using namespace engine;

namespace account {

void LoginGuideMediator::OnRegister() {
    const QString film = _user->GetCommonFileUrl(QStringLiteral("SCvideo"));
    if (!film.isEmpty()) Child<Video>(View(), u"Frame/Image")->Open(util::AppConst::WebResource() + film);
    for (const QStringView button : {u"Frame/CloseBtn", u"Frame/NextBtn"}) {
        Child<UIButton>(View(), button)->SetOnClick([this] {
            // Counts before closing, the same for both buttons: a stored 0 becomes 1.
            _device->GuidCount = _device->GuidCount() + 1;
            ui::ViewManager::Instance().Close(View());
        });
    }
}

}  // namespace account
