/*
 * Sets up four dialogs as they are created, looking up their buttons by path in the template and
 * giving them handlers. Closing goes through the ViewManager, while what the user has seen or
 * entered goes into the stored user data, the device model or the user model. The dialog with the
 * web page also runs a coroutine, which counts down before a tap beside the page can close it.
 */
#include "scene/guide/Guides.h"

#include "engine/platform/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Input.h"
#include "models/DeviceModel.h"
#include "models/ViewerSignals.h"
#include "records/VideoData.h"
#include "ui/ShowWebPage.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/AppConst.h"
#include "util/UserDataModel.h"
#include "util/Util.h"
#include "util/VerifyUtil.h"

using namespace engine;
using ui::ViewManager;

namespace scene {

void VrGuideView::OnCreate() {
    Child<UIButton>(this, u"Bg/Content/Button")->SetOnClick([this] {
        util::UserDataModel::Shown(&util::BeginnerGuide::VrHint);
        ViewManager::Instance().Close(this);
    });
}

void SplitGuideView::OnCreate() {
    Child<UIButton>(this, u"Frame/Content/EntrueBtn")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"Frame/Content/NoTipsBtn")->SetOnClick([this] {
        // Only this button sets the flag. The other one just closes the view, so the explanation
        // can come again with the next split.
        Inject<models::IDeviceModel>()->SplitGuide = 1;
        ViewManager::Instance().Close(this);
    });
}

void SceneVideoGuidanceView::OnCreate() {
    const QString film = _user->GetCommonFileUrl(QStringLiteral("CJvideo"));
    auto play = Child<UIButton>(this, u"Rect/Button_Click");
    // Without a configured film the address would be nothing but the resource root, so the button
    // is disabled.
    play->SetInteractable(!film.isEmpty());
    play->SetOnClick([this, film] {
        records::VideoData video;
        video.url = util::AppConst::WebResource() + film;
        video.forcedPlayTime = 3;
        Events::Broadcast(models::OpenVideoView, video);
        ViewManager::Instance().Close(this);
    });
    Run();
}

Task SceneVideoGuidanceView::Run() {
    if (!util::Util::NetAvailable()) {
        // OnCreate calls Run, so waiting for a frame lets the creation finish before the view is
        // closed.
        co_await NextFrame{};
        ViewManager::Instance().Close(this);
        co_return;
    }
    ui::ShowWebPage(Child<WebPage>(this, u"Rect/WebView"), Child(this, u"Rect/Loading"),
                    Setting(QStringLiteral("sceneVideoPage")).toString());
    // Counts from 20 down to 0 inclusive, which makes 21 waits of one second. The mask gets its
    // click handler only after them.
    for (int left = 20; left >= 0; --left) {
        SetText(this, u"Rect/TimeTxt", QStringLiteral("%1秒").arg(left));
        co_await Seconds{1};
    }
    Child(this, u"Rect/TimeTxt")->setVisible(false);
    Child<UIButton>(this, u"Mask")->SetOnClick([this] { ViewManager::Instance().Close(this); });
}

void EmailBindView::OnCreate() {
    const Inject<models::IUserModel> user;
    auto field = Child<UIInput>(this, u"Frame/Content/InputField");
    field->SetInputText(user->CadSendEmail());
    Child<UIButton>(this, u"Frame/Content/Button_Cancel")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    // Captures the user model by copy, because the local variable is gone when the button is
    // tapped.
    Child<UIButton>(this, u"Frame/Content/Button_Entrue")->SetOnClick([field, user] {
        const QString email = field->InputText().trimmed();
        if (!util::VerifyUtil::IsValidEmail(email)) return field->SetError(QStringLiteral("邮箱无效"));
        user->SetCadSendEmail(email);
        ui::Tips::Create(ui::TipsType::MESSAGE_HINT, QStringLiteral("邮箱已绑定"));
    });
}

}  // namespace scene
