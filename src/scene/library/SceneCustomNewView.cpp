#include "scene/library/SceneCustomNewView.h"

#include "data/Owners.h"
#include "data/SqlMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/SceneSignals.h"
#include "scene/library/CustomScenes.h"
#include "ui/PageView.h"
#include "util/AnalyticsMgr.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using models::Banners;
using ui::UIRawImage;
using util::AnalyticsMgr, util::Util;

namespace scene {

namespace {

// Connects the button that shows the phone number. The number arrives while the page is open; if the server could not
// be reached, the button asks for it again.
void WireContact(QQuickItem* view, QStringView button, std::function<void()> onOpen = {}) {
    QQuickItem* contact = Child(view, u"Message");
    Child<UIButton>(view, button)->SetOnClick([contact, onOpen] {
        contact->setVisible(true);
        if (contact->property("phone").toString().isEmpty()) Inject<models::SceneCustomPhoneSignal2Cmd>()->Dispatch();
        if (onOpen) onOpen();
    });
    Child<UIButton>(contact, u"Content/Submit")->SetOnClick([contact] { contact->setVisible(false); });
    Inject<models::SceneCustomPhoneSignal2UI>()->AddListener(
        view, [contact](const QString& phone) { contact->setProperty("phone", phone); });
    Inject<models::SceneCustomPhoneSignal2Cmd>()->Dispatch();
}

}  // namespace

void SceneCustomNewView::OnCreate() {
    SceneListView::OnCreate();
    WireContact(this, u"ProductScrollView/FilterPanel/Ad/Right/Button");
}

// One common picture may take the place of all banners' own.
void SceneCustomView::RefreshAddList(const Banners& banners) {
    if (banners.empty()) return;
    const QString common = _user->GetCommonFileUrl(QStringLiteral("CustomizeBanner"));
    Child<ui::PageView>(this, u"ProductScrollView/FilterPanel/Ad/ScrollListView")
        ->SetPages(int(banners.size()), [banners, common](int page, QQuickItem* cell) {
            static_cast<UIRawImage*>(cell)->LoadAndSave(common.isEmpty() ? banners[page].imgurl : common,
                                                        Util::BannerPath());
        });
}

void SceneCustomView::InitView(const QString& size, const QString& image) {
    const QStringList sides = size.split(u',');
    const int width = sides.value(0).toInt(), height = sides.value(1).toInt();
    if (sides.size() != 2 || width <= 0 || height <= 0 || image.isEmpty()) return;
    auto banner = Child<UIRawImage>(this, u"ProductScrollView/FilterPanel/Ad/TwoBanner");
    banner->setSize(QSizeF(width, height));
    banner->setVisible(true);
    banner->LoadAndSave(image, util::PathIn(Util::ServerImagePath(), QStringLiteral("CustomSceneActivityBannerImage")));
}

void SceneCustomMediator::OnRegister() {
    auto* view = static_cast<SceneCustomView*>(View());
    Inject<SceneCustomAdSignal2UI>()->AddListener(this,
                                                  [view](const Banners& banners) { view->RefreshAddList(banners); });
    view->RefreshAddList(_model->CustBannerList());
    view->InitView(_user->GetCommonFileUrl(QStringLiteral("CustomSceneActivityBannerSize")),
                   _user->GetCommonFileUrl(QStringLiteral("CustomSceneActivityBannerImage")));
    SceneListMediator::OnRegister();
    AnalyticsMgr::TrackPage(this, QStringLiteral("我的定制页面"));
}

// Marks the scenes as seen, so that they are not new again after the next sign-in.
void SceneCustomMediator::OnRemove() {
    data::SqlMgr::Instance().Execute(
        QStringLiteral("update TScene set _is_see = 1 where _is_see = 0 and belong_id = 2 and ") +
            QLatin1String(data::kAmongOwners),
        {util::Viewer()});
    Inject<models::SceneSeeSignal2Cmd>()->Dispatch(records::ENewPage::SceneCustom);
}

void SceneCustomEmptyView::OnCreate() {
    WireContact(this, u"ScrollView/Viewport/Content/FilterPanel/CustomBtn",
                [] { AnalyticsMgr::TrackEventWithLabel("场景体验", "查看定制联系电话"); });
    Inject<SceneCustomEmptyAdSignal2UI>()->AddListener(this,
                                                       [this](const Banners& banners) { InitSceneList(banners); });
    InitSceneList(Inject<models::IScenePageModel>()->CustEmptyBannerList());
}

void SceneCustomEmptyView::InitSceneList(const Banners& banners) {
    setProperty("banners", int(banners.size()));
    const auto pictures = Child(this, u"ScrollView/Viewport/Content/Pictures")->childItems();
    for (int i = 0, page = 0; i < pictures.size(); ++i) {
        auto picture = qobject_cast<UIRawImage*>(pictures[i]);
        if (!picture || page == int(banners.size())) continue;
        // A picture that cannot be loaded leaves no gap.
        picture->LoadAndSave(banners[page++].imgurl, Util::BannerPath(),
                             {.scale = Util::ByWidth, .width = picture->width(), .complete = [picture](bool ok) {
                                  picture->setVisible(ok);
                              }});
    }
}

}  // namespace scene
