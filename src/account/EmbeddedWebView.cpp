#include "account/EmbeddedWebView.h"

#include "engine/platform/Device.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/ViewerSignals.h"
#include "records/VideoData.h"
#include "ui/ShowWebPage.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/HttpConst.h"
#include "util/IdentityHeaders.h"

using namespace engine;
using models::Embedded;
using util::AnalyticsMgr;

namespace account {

namespace {

struct Page {
    QString title, address;
};

Page PageOf(Embedded embedded) {
    switch (embedded) {
        case Embedded::PrivacyAgreement:
            return {QStringLiteral("隐私政策"), Setting(QStringLiteral("privacyPage")).toString()};
        case Embedded::UserAgreement:
            return {QStringLiteral("用户协议"), Setting(QStringLiteral("agreementPage")).toString()};
        case Embedded::Message:
            return {QStringLiteral("信息"), util::AppConst::WebUrl() + QStringLiteral("common/message")};
        case Embedded::HelpVideo:
            return {QStringLiteral("使用教程"), util::AppConst::WebUrl() + QStringLiteral("ThirdPublic/softintro")};
        case Embedded::DazIdeF:
            break;
    }
    return {QStringLiteral("岩板常见问题"), Setting(QStringLiteral("slabQuestionsPage")).toString()};
}

// The headers that tell the server who the user is, as its messages depend on that.
QHash<QByteArray, QByteArray> UserHeaders(const QUrl& address) {
    auto headers = util::IdentityHeaders(address, util::HttpConst::AuthKey());
    headers["Accept-Language"] = "en-US,en;q=0.9,zh-CN,zh;q=0.8";
    return headers;
}

}  // namespace

void WireAgreements(UIButton* agreement, UIButton* privacy) {
    const auto open = [](Embedded page) {
        return [page] { ui::ViewManager::Instance().Open(ui::EmbeddedWebUI(page)); };
    };
    agreement->SetOnClick(open(Embedded::UserAgreement));
    privacy->SetOnClick(open(Embedded::PrivacyAgreement));
}

void EmbeddedWebView::Show(Embedded embedded) {
    if (auto back = OptionalChild<UIButton>(this, u"Frame/Top/Back"))
        back->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    const Page page = PageOf(embedded);
    SetText(this, u"Frame/Top/Text", page.title);
    QQuickItem* missing = Child(this, u"Frame/Missing");
    if (!ui::TipsBox::CheckNet()) return missing->setVisible(true);
    auto web = Child<WebPage>(this, u"Frame/WebView");
    connect(web, &WebPage::filmTapped, this, [](const QString& address) {
        records::VideoData film;
        film.url = address;
        Events::Broadcast(models::OpenVideoView, film);
    });
    ui::ShowWebPage(
        web, Child(this, u"Frame/Loading"), page.address, [missing] { missing->setVisible(true); },
        embedded == Embedded::Message ? UserHeaders(page.address) : QHash<QByteArray, QByteArray>(), page.title);
}

void EmbeddedWebMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("功能介绍页面"));
}

}  // namespace account
