/*
 * Shows the details of a slab and saves its full-size picture in the album. The page opens empty;
 * the mediator listens for the signal with the details and passes them to InitDazIdeBanner, which
 * fills in the texts, the banner and the pictures below. The slab is kept in `_data`, which
 * Download uses for the address of the big picture, so the button has something to fetch only
 * after the details have come.
 */
#include "catalogue/brands/StoneLandscapeDetailView.h"

#include "catalogue/brands/Slabs.h"
#include "engine/platform/Album.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "models/PageState.h"
#include "ui/Failure.h"
#include "ui/PageView.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using models::PageState;
using ui::TipsBox;
using util::AnalyticsMgr, util::FileUtil, util::PathIn, util::Util;

namespace catalogue {

// Holds the pictures of the lower panel only; the banner and the full-size picture are stored
// elsewhere.
QString StoneLandscapeDetailView::Folder() {
    return PathIn(Util::GetCachPaht(), QStringLiteral("Slab"));
}

void StoneLandscapeDetailView::OnCreate() {
    // Emptied on each opening, before any details can load pictures into it, so it doesn't grow
    // from slab to slab.
    FileUtil::DeleteDirectoryAndFiles(Folder());
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] { ui::ViewManager::Instance().CloseShowLast(this); });
    Child<UIButton>(this, u"ScrollView/Viewport/Content/ProductDetail/DloadBtn")->SetOnClick([this] {
        // Taps during a running download are ignored, as a new task would replace the one in
        // `_downloading`.
        if (!_downloading.Running()) _downloading = Download();
    });
}

void StoneLandscapeDetailView::InitDazIdeBanner(const records::DazIdeDetailData& detail) {
    // The first answer decides which slab the page shows; after that, only answers with the same
    // id refresh it.
    if (_filled && detail.product.id != _data.id) return;  // the answer is for another page
    _data = detail.product;
    ShowText(_data);
    const std::vector<QString> urls = detail.detailList.bannerList;
    // The filler keeps its own copy of the addresses, since `detail` belongs to the caller and
    // pages can be filled later.
    Child<ui::PageView>(this, u"ScrollView/Viewport/Content/ImageView")
        ->SetPages(int(urls.size()), [this, urls](int page, QQuickItem* cell) {
            // Keeps the part before the first dot: a prefix of "ab.cd" gives the folder "ab".
            const QString folder = Util::GetFileNamePrefix(urls[page]).section(u'.', 0, 0);
            FirstOfType<ui::UIRawImage>(cell)->LoadAndSave(urls[page], PathIn(Util::ProductPath(), folder));
            ShowPage(page, cell);
        });
    ShowPictures(detail.detailList.detailList);
    // Without a big picture there is nothing to download, so the button is hidden.
    Child(this, u"ScrollView/Viewport/Content/ProductDetail/DloadBtn")->setVisible(!_data.big_img.isEmpty());
    _filled = true;
    Q_EMIT filledChanged();
}

void StoneLandscapeDetailView::SetDetail(const char* part, const QString& text) {
    SetText(this, QStringLiteral("ScrollView/Viewport/Content/ProductDetail/%1").arg(QLatin1String(part)), text);
}

void StoneLandscapeDetailView::ShowText(const records::DazIdeInfomation& slab) {
    SetText(this, u"TopMenu/StoneName", slab.name);
    SetDetail("Name", slab.name);
    // The part `Number` shows the measurements, and `Size` below shows the slab's number; the
    // names are those of the template's items.
    SetDetail("Number", QStringLiteral("规格：%1 x %2 x %3mm")
                            .arg(slab.width, slab.height, PageState::ContainsDotZero(slab.thickness)));
    SetDetail("Size", QStringLiteral("编号：") + slab.sn);
    SetDetail("Technology",
              QStringLiteral("工艺：%1 / %2 / %3").arg(slab.color_cate, slab.layout_design, slab.surface_technology));
    SetDetail("Color", QStringLiteral("色系：") + slab.color_name);
}

void StoneLandscapeDetailView::ShowPictures(const std::vector<QString>& urls) {
    const auto column = Child(this, u"ScrollView/Viewport/Content/ProductPanel");
    // A second answer for the same slab would otherwise add its pictures after the old ones. Only
    // direct children are removed, so images nested deeper in the panel stay.
    for (QQuickItem* shown : column->findChildren<ui::UIRawImage*>(Qt::FindDirectChildrenOnly)) Destroy(shown);
    for (const QString& url : urls) {
        auto picture = qobject_cast<ui::UIRawImage*>(Templates::Create(*_picture, column));
        if (picture) picture->LoadAndSave(url, Folder(), {.scale = Util::ByWidth, .width = column->width()});
    }
}

// Saves the picture in its full size in the album.
Task StoneLandscapeDetailView::Download() {
    if (!_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Normal)) co_return;
    const QString file =
        PathIn(Util::ServerImagePath(), QStringLiteral("Bnnera"), Util::GetFileNamePrefix(_data.big_img));
    // Both checks come before the button is set busy, so leaving here needs no clean-up.
    if (file.isEmpty() || !TipsBox::CheckNet()) co_return;
    auto button = Child<UIButton>(this, u"ScrollView/Viewport/Content/ProductDetail/DloadBtn");
    button->SetBusy(true);
    // `fetching` stays in a local during the wait, because the awaited object is reached through
    // it.
    const auto fetching = ui::PictureDownloads::Instance().Fetch(_data.big_img, file);
    const ui::PictureDownloads::Result result = co_await *fetching;
    button->SetBusy(false);
    // Three outcomes: a failed fetch reports the download; a fetched file that was stored and
    // accepted by the album reports success; anything else reports the album. Album::Save is not
    // tried if `unsaved` has text.
    if (!result.ok)
        ui::Failure::Download(QStringLiteral("图片"));
    else if (result.unsaved.isEmpty() && Album::Save(file))
        TipsBox::CreatTipbox(QStringLiteral("图片下载成功！"));
    else
        ui::Failure::Album();
}

// Only listens: the details are requested elsewhere, and the listener has to be in place before
// the answer is dispatched.
void StoneLandscapeDetailMediator::OnRegister() {
    Inject<DazIdeDetailPagesSignal2UI>()->AddListener(
        this, [this](const records::DazIdeDetailData& detail) { View()->InitDazIdeBanner(detail); });
    AnalyticsMgr::TrackPage(this, QStringLiteral("自营山水画详情页面"));
}

}  // namespace catalogue
