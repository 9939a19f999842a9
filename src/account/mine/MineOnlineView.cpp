#include "account/mine/MineOnlineView.h"

#include "account/Operations.h"
#include "engine/platform/Device.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"
#include "models/MineSignals.h"
#include "ui/ShowWebPage.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "util/EventTracker.h"
#include "util/Util.h"

using namespace engine;
using util::AnalyticsMgr;

namespace account {

struct ServiceQr {
    QString url;
};
BOOST_DESCRIBE_STRUCT(ServiceQr, (), (url))
using MineOnlineQrResponse = net::Reply<std::optional<ServiceQr>>;
struct MineOnlineQrRequest
    : net::GetRequest<"common/memberpaidsalesmanqr", net::RequestDataBase, MineOnlineQrResponse> {};
struct MineOnlineQrService : net::Service<MineOnlineQrRequest> {};
struct MineOnlineQrSignal2Cmd : Signal<> {};
struct MineOnlineQrSignal2UI : Signal<QString> {};

namespace {

const QString kPanel = QStringLiteral("在线客服一级页面"), kChat = QStringLiteral("在线客服二级聊天页面");

constexpr util::EventTracker Track{"个人中心"};

class MineOnlineQrCmd : public TaskCommand {
    Task Run() override {
        const MineOnlineQrResponse reply = co_await MineOnlineQrService::Request();
        if (reply.status == 1 && reply.data && !reply.data->url.isEmpty())
            _done->Dispatch(reply.data->url);
        else if (!reply.IsError())
            ShowRefusal({}, reply);  // without a network the panel is of use, too
    }
    Inject<MineOnlineQrSignal2UI> _done;
};

}  // namespace

void MineOnlineView::OnCreate() {
    Child<UIButton>(this, u"Frame/OnlineBtn")->SetOnClick([this] { OpenChat(); });
    Child<UIButton>(this, u"Frame/TutorialsBtn")->SetOnClick([this] {
        if (ui::TipsBox::CheckNet()) tutorialsSignal.Dispatch();
    });
    Child<UIButton>(this, u"Editor/Back")->SetOnClick([this] { CloseChat(); });
}

void MineOnlineView::ShowQr(const QString& url) {
    Child<ui::UIRawImage>(this, u"Frame/QRcode")->LoadAndSave(url, util::Util::BannerPath());
}

void MineOnlineView::OpenChat() {
    if (!ui::TipsBox::CheckNet()) return;
    Track("联系在线客服");
    AnalyticsMgr::TrackPageBegin(kChat);
    Child(this, u"Editor")->setVisible(true);
    ui::ShowWebPage(Child<WebPage>(this, u"Editor/WebView"), Child(this, u"Editor/Loading"),
                    Setting(QStringLiteral("customerServicePage")).toString(), {}, {}, QStringLiteral("在线客服"));
}

void MineOnlineView::CloseChat() {
    AnalyticsMgr::TrackPageEnd(kChat);
    Track("从在线客服页面返回我的版块");
    Child(this, u"Editor")->setVisible(false);
}

void MineOnlineMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, kPanel);
    View()->tutorialsSignal.AddListener(this, [] { Inject<models::TutorialsSignal2UI>()->Dispatch(); });
    Inject<MineOnlineQrSignal2UI>()->AddListener(this, [this](const QString& url) { View()->ShowQr(url); });
    Inject<MineOnlineQrSignal2Cmd>()->Dispatch();
}

void BindOnline(Context& context) {
    context.BindCommands<MineOnlineQrSignal2Cmd, MineOnlineQrCmd>();
    BindPage<MineOnlineView, MineOnlineMediator>(context, "MineOnlineBase");
}

}  // namespace account
