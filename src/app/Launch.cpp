#include "app/Launch.h"

#include "app/Plugins.h"
#include "data/VersionUpdateManager.h"
#include "engine/core/Inject.h"
#include "engine/core/Tween.h"
#include "engine/platform/Device.h"
#include "engine/platform/Share.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"
#include "net/Downloaders.h"
#include "net/Http.h"
#include "ui/Register.h"
#include "ui/ShowWebPage.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"
#include "util/Gps.h"
#include "util/Line.h"
#include "util/Util.h"

using namespace engine;
using data::VersionUpdateManager;
using util::AppConst;

namespace app {

namespace {

// Seconds to wait for a server that sends nothing; then the application opens with the data on the device.
constexpr double kPatience = 4;

struct TqData {
    QString url;
};
BOOST_DESCRIBE_STRUCT(TqData, (), (url))
using TqResponse = net::Reply<std::optional<TqData>>;
struct TqRequest : net::GetRequest<"web/tq-url", net::RequestDataBase, TqResponse> {};

bool WaitsForServer() {
    return VersionUpdateManager::TaskType() == data::TaskType::DownloadingUpdateData;
}

// Waits for an update that has not finished when the main page opens, and stores it then. If the server has not
// answered, asks it again.
Task HearServer(QObject* owner, Task update) {
    if (!update.Running() && VersionUpdateManager::IsHeard()) co_return;
    co_await update;
    for (int tries = 0; !VersionUpdateManager::IsHeard(); ++tries) {
        co_await util::Line::Better(tries);
        if (!util::Util::NetAvailable()) continue;
        QObject host;
        co_await VersionUpdateManager::CheckUpdate(&host);
    }
    // When the main page opened, it fetched the packages that were known to be newer; the late answer may name more.
    co_await net::FetchNewPackages(owner);
}

}  // namespace

Launch* Launch::Start(std::function<void()> enterMain) {
    FrameLoop::Instance().SetTargetFrameRate(AppConst::GameFrameRate);
    ui::Register();
    Templates::Register<Launch>("LaunchBase");
    auto launch = Templates::Create<Launch>(QStringLiteral("UI/Launch/LaunchView"), Stage::Current()->Overlay());
    if (!launch) return nullptr;
    launch->setObjectName(QStringLiteral("LaunchCanvas"));
    launch->_enterMain = std::move(enterMain);
    Child(launch, u"bgImg")->setVisible(AppConst::AgreePrivacy() == 1);
    if (Device::Platform() == Platform::Android)
        launch->ExecuteOnAndroid();
    else
        launch->VersionUpdate();
    return launch;
}

void Launch::ExecuteOnAndroid() {
    if (AppConst::AgreePrivacy() != 0) {
        VersionUpdate();
        return;
    }
    Templates::Create(QStringLiteral("UI/Launch/ConsentView"), this);
    QQuickItem* privacy = Child(this, u"privacyTrans");
    QQuickItem* second = Child(this, u"bg2ground");
    privacy->setVisible(true);
    auto agree = Child<UIButton>(privacy, u"Privacy/Bg/Button_Agree");
    agree->SetInteractable(false);
    Child<UIToggle>(privacy, u"Privacy/Bg/Button_Read1")->SetOnCheck([agree](bool read) {
        agree->SetInteractable(read);
    });
    agree->SetOnClick([this] {
        Child(this, u"bgImg")->setVisible(true);
        Agree();
    });
    Child<UIButton>(privacy, u"Privacy/Bg/disagreeBtn")->SetOnClick([second] { second->setVisible(true); });
    Child<UIButton>(second, u"Content/agreenBtn")->SetOnClick([this] { Agree(); });
    Child<UIButton>(second, u"Content/noAgreen")->SetOnClick([] { QCoreApplication::quit(); });
    for (auto link :
         {Child<UIButton>(privacy, u"Privacy/Bg/userAgreementBtn"), Child<UIButton>(second, u"Content/useBtn")})
        link->SetOnClick([this] { ShowAgreement(QStringLiteral("用户协议"), QStringLiteral("agreementPage")); });
    for (auto link :
         {Child<UIButton>(privacy, u"Privacy/Bg/privacyPolicyBtn"), Child<UIButton>(second, u"Content/privacyBtn")})
        link->SetOnClick([this] { ShowAgreement(QStringLiteral("隐私政策"), QStringLiteral("privacyPage")); });
}

void Launch::Agree() {
    // Stored first, so that the user is not asked again if the start fails later.
    AppConst::AgreePrivacy = 1;
    Preferences::Flush();
    Child(this, u"privacyTrans")->setVisible(false);
    Child(this, u"bg2ground")->setVisible(false);
    VersionUpdate();
}

void Launch::ShowAgreement(const QString& title, const QString& setting) {
    QQuickItem* tip = Child(this, u"tip");
    SetText(tip, u"Title", title);
    tip->setVisible(true);
    Child<UIButton>(tip, u"urlBtn")->SetOnClick([tip] { tip->setVisible(false); });
    ui::ShowWebPage(Child<WebPage>(tip, u"webWiew"), Child(tip, u"loading"), Setting(setting).toString(), {}, {},
                    title);
}

Task Launch::RequestTamrel() {
    const TqResponse reply = co_await net::Ask<TqRequest>();
    const QString url = reply.data ? reply.data->url : QString();
    if (url.isEmpty()) co_return ExecuteOnAndroid();
    ui::TipsBox::CreatTipbox(QStringLiteral("请在浏览器中继续"), {}, [url] {
        OpenInBrowser(url);
        Delay(qApp, 0.1, [] { QCoreApplication::quit(); });
    });
}

Task Launch::ShowProgress() {
    for (;;) {
        SetText(this, u"loadedText", VersionUpdateManager::Text());
        Child<UISlider>(this, u"progress")->SetSliderValue(VersionUpdateManager::Progress());
        co_await NextFrame{};
    }
}

Task Launch::VersionUpdate() {
    Plugins::Instance().Start();
    util::GPS::Instance().StartGPS();
    VersionUpdateManager::Initialize();
    ShowProgress();
    auto updater = new QObject(this);
    const Task update = VersionUpdateManager::CheckUpdate(updater);
    double silence = 0;
    for (float heard = 0; update.Running() && silence < kPatience; co_await NextFrame{}) {
        const float progress = VersionUpdateManager::Progress();
        const bool silent = WaitsForServer() && progress == heard;
        silence = silent ? silence + FrameLoop::Instance().DeltaTime() : 0;
        heard = progress;
    }
    updater->setParent(nullptr);  // else it would be deleted together with this page, which the main scene removes
    Guard(this, "main scene", _enterMain);
    Context* context = Context::First();
    updater->setParent(context ? static_cast<QObject*>(context) : this);
    if (context) HearServer(updater, update);
}

}  // namespace app
