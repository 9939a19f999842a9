/*
 * Shows the records of shares in two lists, and saves the code of a share in the album. The page's
 * mediator asks for fresh records with ShareLogSignal2Cmd. The mediator of a list takes its shares
 * from the user model at once, and again whenever ShareLogSignal2UI comes. A cell keeps a copy of
 * its share and broadcasts what the user wants done with it. Cells and the view with the large
 * code put the pictures of a share in the same folder.
 */
#include "share/MineShareLogView.h"

#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/ShareSignals.h"
#include "share/SharePages.h"
#include "ui/Failure.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using ui::TipsBox, ui::UIRawImage, ui::ViewManager;
using util::AnalyticsMgr, util::FileUtil, util::PathIn, util::Util;

namespace share {

void ItemShareLog::SetData(const TShare& share) {
    _data = share;
    SetText(this, u"Name", share.title);
    SetText(this, u"AddTime", DayOf(share.created_at));
    SetText(this, u"QrImage/Views", QStringLiteral("浏览次数：") + share.views);
    setProperty("way", int(share.share_way));
    setProperty("tall", share.scene_type == 2);
    const QString folder = PathIn(Util::SharePath(), share.id);
    Child<UIRawImage>(this, u"RawImage")->LoadAndSave(share.thumb, folder);
    Child<UIRawImage>(this, u"QrImage/Code")->LoadAndSave(share.qr, folder);
}

void ItemShareLog::OpenQr() {
    if (!TipsBox::CheckNet()) return;
    Events::Broadcast(models::SaveShareLogQr, TShare(_data));
    TrackMine("查看分享记录二维码");
}

void ItemShareLog::Delete() {
    if (!TipsBox::CheckNet()) return;
    // The callback holds its own copy of the share, so it does not depend on this cell, which may
    // show another share by the time the user answers.
    TipsBox::CreatTipbox(
        QStringLiteral("删除后分享记录将被清除无法找回"), QStringLiteral("删除分享记录"),
        [share = _data] {
            Events::Broadcast(models::DeleteSceneShareLog, share);
            TrackMine("删除分享记录");
        },
        [] {}, {}, QStringLiteral("删除"));
}

void MineShareLogMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("分享记录页面"));
    Child<UIButton>(View(), u"TopTool/Button_return")->SetOnClick([this] {
        TrackMine("从分享记录页面返回我的版块");
        Leave(View());
    });
    InitTabs(View(), [](int type) {
        if (type == 1)
            ViewManager::Instance().Open(ui::MineShareLogVrUI());
        else
            ViewManager::Instance().Open(ui::MineShareLogPlaneUI());
    });
    // Fetches the whole list, as customers have looked at shares since.
    Inject<models::IUserModel>()->ShareTimestamp = 0;
    Inject<ShareLogSignal2Cmd>()->Dispatch();
}

void MineShareLogList::OnCreate() {
    _list = Child<ui::CellList>(this, u"ProductScrollView");
    _list->SetFill<ItemShareLog>([this](int i, ItemShareLog* cell) { cell->SetData(dataList[i]); });
}

// The shares have to be replaced before Show is called: the fill function reads dataList by index,
// so a new count with the old shares could reach beyond the end.
void MineShareLogList::RefreshDataList(std::vector<TShare> shares, bool reset) {
    dataList = std::move(shares);
    _list->Show(int(dataList.size()), reset);
}

void MineShareLogListMediator::OnRegister() {
    Inject<ShareLogSignal2UI>()->AddListener(this, [this] { Show(false); });
    Show(true);
}

void MineShareLogQrView::OnCreate() {
    _data = Given<TShare>();
    Child<UIButton>(this, u"Content/Close")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    auto save = Child<UIButton>(this, u"Content/Save");
    save->SetOnClick([this] { SaveBtnClick(); });
    save->SetInteractable(false);  // until the code has been downloaded
    // After a failed download the button stays off, as SaveBtnClick reads the file that is put in
    // this folder.
    Child<UIRawImage>(this, u"Content/RawImage")
        ->LoadAndSave(_data.qr, PathIn(Util::SharePath(), _data.id),
                      {.complete = [save](bool ok) { save->SetInteractable(ok); }});
}

// Decodes the downloaded code and writes it as a PNG on a worker thread, which gets both paths by
// value. A file that cannot be decoded counts as not written, and the album is not asked then.
Task MineShareLogQrView::SaveBtnClick() {
    TrackMine("保存分享记录二维码到相册");
    const QString code = PathIn(Util::SharePath(), _data.id, Util::GetFileNamePrefix(_data.qr));
    const QString file = PathIn(Util::GetAlbumPath(), QStringLiteral("sharelogpicture_%1.png").arg(_data.id));
    const bool isWritten = co_await OnWorker([code, file] {
        const TexturePtr picture = Texture::FromBytes(FileUtil::ReadByte(code));
        return picture && FileUtil::SaveTexture(*picture, file, true);
    });
    if (isWritten && Album::Save(file))
        TipsBox::CreatTipbox(QStringLiteral("保存成功"));
    else
        ui::Failure::Album();
    // Runs after success and failure alike.
    FileUtil::DeleteFile(file);
}

}  // namespace share
