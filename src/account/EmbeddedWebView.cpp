#include "account/EmbeddedWebView.h"

#include "engine/core/Tween.h"
#include "engine/platform/Device.h"
#include "engine/platform/WebPage.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/PageState.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"

using namespace engine;
using models::Embedded, models::PageState;

namespace account {

void EmbeddedWebView::OnCreate() {
    Child<UIButton>(this, u"Frame/Top/Back")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    Load();
}

void EmbeddedWebView::Load() {
    const QString intro = QStringLiteral("功能介绍");
    const bool agreement = PageState::embedded == Embedded::PrivacyAgreement;
    SetText(this, u"Frame/Top/Text", agreement ? QStringLiteral("用户协议") : QStringLiteral("岩板常见问题"));
    QQuickItem* missing = Child(this, u"Frame/Missing");
    if (!ui::TipsBox::CheckNet()) return missing->setVisible(true);
    auto page = Child<WebPage>(this, u"Frame/WebView");
    QQuickItem* loading = Child(this, u"Frame/Loading");
    loading->setVisible(true);
    page->setOpacity(0);
    connect(page, &WebPage::finished, this, [=, this] {
        loading->setVisible(false);
        Tween(this, 0.4, 0, 1, [page](double alpha) { page->setOpacity(alpha); });
    });
    connect(page, &WebPage::failed, this, [=] {
        loading->setVisible(false);
        missing->setVisible(true);
        ui::TipsBox::CreatTipbox(QStringLiteral("功能介绍载入失败"), intro);
    });
    page->Load(QUrl(Setting(agreement ? QStringLiteral("privacyPage") : QStringLiteral("slabQuestionsPage")).toString()));
}

}  // namespace account
