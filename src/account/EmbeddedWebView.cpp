#include "account/EmbeddedWebView.h"

#include "engine/platform/Device.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/PageState.h"
#include "ui/ShowWebPage.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"

using namespace engine;
using models::Embedded, models::PageState;

namespace account {

void EmbeddedWebView::OnCreate() {
    Child<UIButton>(this, u"Frame/Top/Back")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    const bool agreement = PageState::embedded == Embedded::PrivacyAgreement;
    SetText(this, u"Frame/Top/Text", agreement ? QStringLiteral("用户协议") : QStringLiteral("岩板常见问题"));
    QQuickItem* missing = Child(this, u"Frame/Missing");
    if (!ui::TipsBox::CheckNet()) return missing->setVisible(true);
    const QString address =
        Setting(agreement ? QStringLiteral("privacyPage") : QStringLiteral("slabQuestionsPage")).toString();
    ui::ShowWebPage(Child<WebPage>(this, u"Frame/WebView"), Child(this, u"Frame/Loading"), address,
                    [missing] { missing->setVisible(true); });
}

}  // namespace account
