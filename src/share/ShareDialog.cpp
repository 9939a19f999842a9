/*
 * Runs the dialogs that send rooms, stones or tool pictures under a chosen contact. ShareDialog
 * wires the buttons and fills in company and contacts; the subclasses decide what a tap sends and
 * which label is reported. For rooms the central state is shareDic, with an entry per contact:
 * ShareToWx marks an entry as being made, the answer arrives in ShareBack, and ShowShare redraws
 * from the map. The other two dialogs keep no shares and just dispatch a request when a way is
 * chosen.
 */
#include "share/ShareDialog.h"

#include <QFileInfo>

#include "data/Category.h"
#include "engine/ui/Child.h"
#include "models/GoWithAccount.h"
#include "net/Refusal.h"
#include "share/RequestShareSceneCmd.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using records::EScenePage;
using util::AnalyticsMgr, util::PathIn, util::Util;

namespace share {

// The paths stand in the order of the enum Button, which indexes them and the labels in Track; a
// new button needs the same place in each.
UIButton* ShareDialog::Find(Button button) {
    static const QStringView paths[kButtons] = {u"Content/WxFriend", u"Content/WxFriends", u"Content/Poster",
                                                u"Content/Button_Cancel"};
    return Child<UIButton>(this, paths[button]);
}

void ShareDialog::OnCreate() {
    const auto wire = [this](Button button, std::function<void()> call) {
        // Reports the tap before acting on it, since the action may close the dialog.
        Find(button)->SetOnClick([this, button, call = std::move(call)] {
            Track(button);
            call();
        });
    };
    wire(Friend, [this] { ShareToWx(EShareWay::Friend); });
    wire(Friends, [this] { ShareToWx(EShareWay::Friends); });
    Find(PosterButton)->SetOnClick([this] { OnPosterClick(); });  // not counted here, but when the user has confirmed
    wire(Cancel, [this] { ui::ViewManager::Instance().Close(this); });
    models::GoWithAccount(this, [this] { ui::ViewManager::Instance().Close(this); });
}

void ShareDialog::Fill(const QString& name) {
    const QString address = _user->LocalUserInfo().EnterAddress;
    SetText(this, u"Content/Text_Title", name);
    SetText(this, u"Content/Infomation/EnterAddress", QStringLiteral("地址:") + address);
    // In the tutorial there is no address.
    Child(this, u"Content/Infomation/EnterAddress")->setVisible(!address.isEmpty());
    std::vector<ui::DropOption> options;
    for (const records::Contact& contact : _user->ShareContacts) {
        // The contact with id 0 is left out of the list, while contactId starts as 0; so without
        // other contacts the share goes out under 0.
        if (contact.id != u"0") options.push_back({contact.contact + u'/' + contact.contact_info, contact.id});
    }
    // Set before Init, so that a callback for this first entry is recognised as no change and
    // starts no request.
    if (!options.empty()) contactId = options.front()._id;
    _contacts.Init(Child<Dropdown>(this, u"Content/Infomation/Contact"), options, [this](const ui::DropOption& option) {
        if (option._id == contactId) return;
        contactId = option._id;
        OnContactSelect();
    });
}

void ShareView::OnCreate() {
    ShareDialog::OnCreate();
    shareList = Given<Cases>();
    _company = _user->LocalUserInfo().EnterName;
    Fill(_company);
    Child<UIButton>(this, u"Content/Infomation/QRcode/Retry")->SetOnClick([this] { ShareToWx(EShareWay::Default); });
    ShareToWx(EShareWay::Default);
}

void ShareView::OnContactSelect() {
    // An entry counts even while its value is empty: the request for that contact is under way,
    // and its answer redraws the dialog.
    if (shareDic.count(contactId)) return ShowShare();
    qInfo() << "OnContactSelect contact_id =" << contactId;
    ShareToWx(EShareWay::Default);
}

void ShareView::ShareToWx(EShareWay way) {
    if (shareList.empty()) return;
    const TSceneShareCase& first = shareList.front();
    ShareSceneSubmitData data;
    data.scene_type = first.type;
    // If the share does not exist yet, it is only made at first. This dialog then sends it, unless the user has closed
    // it meanwhile.
    const bool isMade = shareDic[contactId].has_value();
    data.share_way = isMade ? way : EShareWay::Default;
    // Keeps 设计 from appearing twice: the companies 甲设计 and 甲 both lead to 甲设计案例·.
    const QString cases = _company.endsWith(u"设计") ? QStringLiteral("案例·") : QStringLiteral("设计案例·");
    // Three rooms of which the first is called 客厅 give 客厅等3个场景.
    const QString rooms =
        shareList.size() > 1 ? QStringLiteral("%1等%2个场景").arg(first.name).arg(shareList.size()) : first.name;
    data.title = way == EShareWay::DownQR ? first.name : _company + cases + rooms;
    data.contact_id = contactId.toInt();
    data.thumb = Util::SceneSharePath() + ThumbOf(first);
    data.share = shareDic[contactId];  // an empty entry means from now on that the share is being made
    ShowShare();
    const ShareAnswer answer;
    // The contact is captured by value, as contactId may differ when the answer comes. A tap on
    // Friend for a contact without a share thus takes two rounds: first with Default, then, from
    // here, with Friend and the finished share.
    answer.Then(this, [this, contact = contactId, way, isMade](const ShareSceneSubmitResponse& reply) {
        ShareBack(contact, reply.data);
        if (!reply.data) return net::ShowRefusal(QStringLiteral("场景分享"), reply);
        // The test for Default ends the chain: a share that was only to be made starts no second
        // round.
        if (!isMade && way != EShareWay::Default && contact == contactId) ShareToWx(way);
    });
    Inject<RequestShareSceneSignal2Cmd>()->Dispatch(shareList, data, answer);
}

// Called when the share has been made; the user may have chosen another contact meanwhile.
void ShareView::ShareBack(const QString& contact, const std::optional<TShare>& share) {
    // An erased entry makes ShowShare offer Retry, and a later choice of this contact asks again.
    if (share)
        shareDic[contact] = share;
    else
        shareDic.erase(contact);
    if (contact == contactId) ShowShare();
}

void ShareView::ShowShare() {
    const auto known = shareDic.find(contactId);
    // There are three states: no entry shows Retry, an empty entry means that the share is being
    // made, and a value shows its code.
    const bool isMaking = known != shareDic.end() && !known->second;
    Child(this, u"Content/Infomation/Loading")->setProperty("making", isMaking);
    Child(this, u"Content/Infomation/QRcode/Retry")->setVisible(known == shareDic.end());
    for (Button button : {Friend, Friends, PosterButton}) Find(button)->SetInteractable(!isMaking);
    auto code = Child<ui::UIRawImage>(this, u"Content/Infomation/QRcode/Image");
    if (known != shareDic.end() && known->second)
        code->LoadAndSave(known->second->qr, PathIn(Util::SharePath(), known->second->id));
    else
        code->LoadAndSave({}, {});
}

void ShareView::OnPosterClick() {
    // Locked until one of the box's callbacks runs, so that a second tap opens no second box.
    Find(PosterButton)->SetInteractable(false);
    // The box may outlive this dialog, so its callbacks hold a guarded pointer and check it.
    const QPointer<ShareView> self = this;
    const auto enable = [self] {
        if (self) self->Find(PosterButton)->SetInteractable(true);
    };
    ui::TipsBox::CreateInputTipsBox(
        QStringLiteral("二维码信息"), {},
        [self, enable](const QString& title) {
            enable();
            if (!self) return;
            // The typed title replaces the name of the first room for good, so later titles from
            // this dialog contain it too.
            self->shareList.front().name = title;
            self->ShareToWx(EShareWay::DownQR);
            self->Track(PosterButton);
        },
        enable, QStringLiteral("确定"), QStringLiteral("例：意大利灰应用方案"));
}

void ShareView::Track(Button button) const {
    static const Labels inside{
        "场景内部功能按钮统计",
        {"在场景内微信好友分享", "在场景内朋友圈分享", "在场景内下载二维码", "在场景内取消分享"}};
    static const std::map<EScenePage, Labels> pages{
        {EScenePage::All,
         {"场景体验", {"全部场景微信好友分享", "全部场景朋友圈分享", "全部场景下载二维码", "取消全部场景分享"}}},
        {EScenePage::Custom,
         {"场景体验", {"定制场景微信好友分享", "定制场景朋友圈分享", "定制场景下载二维码", "取消定制场景分享"}}},
        {EScenePage::Saved,
         {"场景体验", {"保存场景微信好友分享", "保存场景朋友圈分享", "保存场景下载二维码", "取消保存场景分享"}}},
        {EScenePage::Recommend,
         {"首页",
          {"首页精选场景微信好友分享", "首页精选场景朋友圈分享", "首页精选场景下载场景二维码",
           "取消首页精选场景分享"}}},
        {EScenePage::ShareScene,
         {"个人中心",
          {"我的分享图库分享场景到微信好友", "我的分享图库分享场景到朋友圈", "我的分享图库下载二维码",
           "取消在分享场景图库再次分享"}}}};
    const auto scene = shareList.empty() ? nullptr : shareList.front()._scene;
    if (!scene) return;
    const auto page = pages.find(EScenePage(scene->_usePage));
    // In the open room the page does not matter; elsewhere a page without labels is not reported.
    if (!util::AppConst::InScene && page == pages.end()) return;
    const Labels& found = util::AppConst::InScene ? inside : page->second;
    AnalyticsMgr::TrackEventWithSceneParas(found.event, found.labels[button], *scene);
}

void ShareProductView::OnCreate() {
    ShareDialog::OnCreate();
    data = Given<data::TProduct>();
    Fill(QStringLiteral("企业信息:") + _user->LocalUserInfo().EnterName);
}

void ShareProductView::ShareToWx(EShareWay way) {
    // The picture of the stone as the lists keep it, which is small, or as a page with a large picture keeps it.
    const auto kept = [this](int size) {
        QString name = Util::GetFileNamePrefix(data.img);
        const qsizetype dot = name.lastIndexOf(u'.');
        // A name without the mark gets it before the suffix: stone.jpg with size 1 becomes
        // stone_thumb_1.jpg. A name that has it already stays the same for both sizes.
        if (!name.contains(u"_thumb") && dot >= 0) name.insert(dot, QStringLiteral("_thumb_%1").arg(size));
        return PathIn(Util::ProductPath(), data.id, name);
    };
    const QString small = kept(1);
    // Takes the small picture if it is on the disk, and otherwise the one of size 3.
    Inject<RequestShareProductSignal2Cmd>()->Dispatch(
        {data.id, way, contactId.toInt(), data.name, QFileInfo::exists(small) ? small : kept(3)});
}

void ShareProductView::OnPosterClick() {
    ui::TipsBox::CreatTipbox(QStringLiteral("敬请期待！"));
}

void ShareProductView::Track(Button button) const {
    const char* kind = data::Is(data.category_id, data::kPaintings) ? "山水画"
                       : data.enter_id == u"0"                      ? "全部品种"
                                                                    : "企业品种";
    // The poster button reports nothing in this dialog, so the last label is left for Cancel.
    const char* what = button == Friend ? "微信好友分享" : button == Friends ? "朋友圈分享" : "取消分享";
    AnalyticsMgr::TrackEventWithProductParas("石材品种分享", QString::fromUtf8(what) + kind, data);
}

void ShareSmallToolView::OnCreate() {
    ShareDialog::OnCreate();
    submitData = Given<records::ShareSmallToolData>();
    _company = _user->LocalUserInfo().EnterName;
    Fill(QStringLiteral("企业信息:") + _company);
}

void ShareSmallToolView::OnPosterClick() {
    // In this dialog the poster button stands for QQ, as its labels in Track show.
    ShareToWx(EShareWay::QQ);
    Track(PosterButton);
}

void ShareSmallToolView::ShareToWx(EShareWay way) {
    // A copy, so that submitData stays as given and the next tap starts from it again.
    records::ShareSmallToolData request = submitData;
    request.share_way = int(way);
    request.name = _company;
    request.contact = contactId;
    Inject<RequestShareSmallToolSignal2Cmd>()->Dispatch(request);
}

void ShareSmallToolView::Track(Button button) const {
    static const std::map<records::ShareSource, Labels> events{
        {records::ShareSource::ShortcutPave,
         {"小工具水刀统计",
          {"使用微信好友分享水刀方案", "使用朋友圈分享水刀方案", "使用QQ分享水刀方案", "取消水刀分享"}}},
        {records::ShareSource::ShortcutCut,
         {"小工具切割统计",
          {"使用微信好友分享切割方案", "使用朋友圈分享切割方案", "使用QQ分享切割方案", "取消切割分享"}}},
        {records::ShareSource::ShortcutPiece,
         {"小工具对花", {"使用微信好友分享对花方案", "使用朋友圈分享对花方案", "使用QQ分享对花方案", "取消对花分享"}}}};
    const auto found = events.find(submitData.source);
    if (found == events.end()) return;
    AnalyticsMgr::TrackEventWithLabel(found->second.event, found->second.labels[button]);
}

}  // namespace share
