#include "account/mine/MineOnlineView.h"

#include "account/Operations.h"
#include "engine/platform/Device.h"
#include "engine/ui/Child.h"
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

namespace {

struct ServiceQr {
    QString url;
};
BOOST_DESCRIBE_STRUCT(ServiceQr, (), (url))
using MineOnlineQrResponse = net::Reply<std::optional<ServiceQr>>;
struct MineOnlineQrRequest
    : net::GetRequest<"common/memberpaidsalesmanqr", net::RequestDataBase, MineOnlineQrResponse> {};

const QString kPanel = QStringLiteral("在线客服一级页面"), kChat = QStringLiteral("在线客服二级聊天页面");

constexpr util::EventTracker Track{"个人中心"};

}  // namespace

void MineOnlineView::OnCreate() {
    Child<UIButton>(this, u"Frame/OnlineBtn")->SetOnClick([this] { OpenChat(); });
    Child<UIButton>(this, u"Frame/TutorialsBtn")->SetOnClick([] {
        if (ui::TipsBox::CheckNet()) Inject<models::TutorialsSignal2UI>()->Dispatch();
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
    Load();
}

Task MineOnlineMediator::Load() {
    const MineOnlineQrResponse reply = co_await net::Ask<MineOnlineQrRequest>();
    if (reply.status == 1 && reply.data && !reply.data->url.isEmpty())
        View()->ShowQr(reply.data->url);
    else if (!reply.IsError())
        ShowRefusal({}, reply);  // no message without a network, as the panel is useful even then
}

}  // namespace account
