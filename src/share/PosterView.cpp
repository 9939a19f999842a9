/*
 * Makes posters on the screen, and then saves them in the album or hands them to another app. For
 * a share, Make collects the code and the picture of the room and passes the poster to Write; the
 * result of a tool goes to Write directly. Write draws the poster on a worker thread, shows it and
 * stores it as a PNG. `_file` carries the outcome to the views: it is set once the file has been
 * written, and is still empty after a failure, which the user has been told about by then.
 */
#include "share/PosterView.h"

#include <QQuickWindow>

#include "engine/core/Tween.h"
#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/platform/Memory.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Stage.h"
#include "models/GoWithAccount.h"
#include "share/HandOver.h"
#include "ui/Failure.h"
#include "ui/PictureDownloads.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using data::TShare;
using engine::Async, engine::Picture, engine::Seconds, engine::Task;
using util::FileUtil, util::PathIn, util::Util;

namespace share {

namespace {

// Both reading and decoding happen on the worker thread, so a large picture does not hold up the
// screen.
Async<QImage> Decode(std::function<QByteArray()> read) {
    return engine::OnWorker([read = std::move(read)] { return engine::DecodeImage(read()); });
}

Async<QImage> ReadFile(const QString& file) {
    return Decode([file] { return FileUtil::ReadByte(file); });
}

// Reads a picture of the share from the device, or downloads it first.
Async<QImage> Fetch(const QString& url, const QString& folder) {
    const QString file = PathIn(folder, Util::GetFileNamePrefix(url));
    // A file from an earlier download is used again. Without a path there is nowhere to download
    // to, so this goes straight to reading.
    if (file.isEmpty() || QFile::exists(file)) return ReadFile(file);
    // Returned before it is finished; the listeners below hold copies and finish it later.
    const Async<QImage> result;
    const auto download = ui::PictureDownloads::Instance().Fetch(url, file);
    // The listener holds `download`, as a download is cancelled when nobody holds it any more.
    download->Then([result, file, download](const ui::PictureDownloads::Result& reply) {
        // A failed download gives a null picture, which Make checks for. Without this the waiting
        // coroutine would never go on.
        if (!reply.ok) return result.Finish({});
        // If the reply brings the bytes along, they are decoded from memory instead of from the
        // file. They are copied, as the worker needs them after this listener has returned.
        const QByteArray unsaved = reply.unsaved;
        const auto read = unsaved.isEmpty() ? ReadFile(file) : Decode([unsaved] { return unsaved; });
        read.Then([result](const QImage& picture) { result.Finish(picture); });
    });
    return result;
}

struct Composed {
    QImage poster, shown, far;  // shown: in the size of the screen; far: the blurred background
};

Composed ComposeFor(const Poster& poster, QSize screen) {
    const QImage whole = Compose(poster), shown = whole.scaled(screen, Qt::KeepAspectRatio, Qt::SmoothTransformation);
    // Takes the upper half of the poster. Shrinking it to 24 x 18 drops the details, and enlarging
    // that to 512 x 384 spreads each pixel over about 21, which gives the blur at little cost.
    const QImage room = shown.copy(0, 0, shown.width(), shown.height() / 2);
    const QImage far = room.scaled(24, 18, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    return {whole, shown, far.scaled(512, 384, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)};
}

}  // namespace

// Fills in the texts alone. The look stays Paper unless the caller changes it, and Make adds the
// pictures. Without an address or a contact person the text stays empty, and nothing is drawn for
// it.
Poster PosterOf(const records::UserInfo& user, const TShare& share, const std::optional<records::Contact>& person) {
    Poster poster;
    poster.title = share.title;
    poster.name = user.EnterName;
    if (!user.EnterAddress.isEmpty()) poster.address = QStringLiteral("地址:") + user.EnterAddress;
    if (person) poster.contact = QStringLiteral("联系人:") + person->contact + u'/' + person->contact_info;
    poster.caption = share.scene_type == 1 ? QStringLiteral("扫码体验VR效果图") : QStringLiteral("扫码体验效果图");
    return poster;
}

// The parameters are taken by value, as the coroutine still needs them after its caller has gone
// on.
Task PosterView::Make(Poster poster, TShare share, QString ownPicture) {
    const QString folder = PathIn(Util::SharePath(), share.id), own = Util::SceneSharePath() + ownPicture;
    // Both pictures are requested before the first wait, so that they load side by side.
    const auto code = Fetch(share.qr, folder);
    // The user's own picture goes first if its file exists; otherwise the share's small picture is
    // used.
    const auto room = !ownPicture.isEmpty() && QFile::exists(own) ? ReadFile(own) : Fetch(share.thumb, folder);
    poster.code = co_await code;
    poster.picture = co_await room;
    if (poster.code.isNull() || poster.picture.isNull()) {
        ui::TipsBox::CreatTipbox(QStringLiteral("海报的图片未能下载，请检查网络后重试"), QStringLiteral("场景分享"));
        co_return;
    }
    co_await Write(std::move(poster), QStringLiteral("sharepicture_") + share.id);
}

Task PosterView::Write(Poster poster, QString name) {
    auto sheet = engine::Child<Picture>(this, u"Frame/RawImage");
    // Measured in physical pixels, so that the poster is sharp on dense screens. This has to
    // happen here, before the work moves to another thread, and needs the view to be in a window.
    const QSize screen =
        (sheet->mapRectToScene(sheet->boundingRect()).size() * window()->effectiveDevicePixelRatio()).toSize();
    // The poster is moved into the worker and must not be used below this line.
    const auto composing =
        engine::OnWorker([poster = std::move(poster), screen] { return ComposeFor(poster, screen); });
    const Composed composed = co_await composing;
    sheet->SetImage(composed.shown);
    if (auto far = engine::OptionalChild<Picture>(this, u"Far")) far->SetImage(composed.far);

    const QString file = PathIn(Util::GetAlbumPath(), name + QStringLiteral(".png"));
    const auto writing = engine::OnWorker(
        [picture = composed.poster, file] { return FileUtil::SaveTexture(engine::Texture(picture), file, true); });
    if (co_await writing)
        _file = file;
    else
        ui::Failure::Album();
    engine::Delay(engine::Stage::Current(), 1, &engine::ReturnMemory);  // the large poster is no longer in memory then
}

// The user can cancel until the poster is ready, as the network may take long.
void ShareDownQRView::OnCreate() {
    engine::Child<engine::UIButton>(this, u"Cancel")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    models::GoWithAccount(this, [this] { ui::ViewManager::Instance().Close(this); });
    Save();
}

Task ShareDownQRView::Save() {
    const auto share = Given<TShare>();
    Poster poster = PosterOf(engine::Inject<models::IUserModel>()->LocalUserInfo(), share,
                             Given<std::optional<records::Contact>>());
    poster.look = PosterLook::Album;
    co_await Make(std::move(poster), share, Given<QString>());
    // Make or Write has already shown the reason, so the view just closes.
    if (_file.isEmpty()) co_return ui::ViewManager::Instance().Close(this);
    if (!co_await engine::OnWorker([file = _file] { return engine::Album::Save(file); })) {
        ui::Failure::Album();
        co_return ui::ViewManager::Instance().Close(this);
    }
    co_await Seconds{1};
    setProperty("kept", true);  // the template moves the poster away, and tells the user where it is
    co_await Seconds{5};
    ui::ViewManager::Instance().Close(this);
}

void ShareFriendsView::OnCreate() {
    engine::Child<engine::UIButton>(this, u"Cancel")->SetOnClick([this] { OnDestroySelf(); });
}

Task ShareFriendsView::InitView(Poster poster, TShare share, QString pic) {
    models::GoWithAccount(this, [this] { OnDestroySelf(); });
    co_await Make(std::move(poster), share, pic);
    if (!_file.isEmpty()) {
        // Leaves the finished poster visible for a moment before the other app takes over.
        co_await Seconds{1};
        HandOver(data::EShareWay::Friends, {share.title, {}, share.preview_url, _file});
        // The file was needed for handing over alone, so it goes afterwards. The view closes in
        // either case.
        FileUtil::DeleteFile(_file);
    }
    OnDestroySelf();
}

// Needs no share and no download: the picture comes from the texture in `data`, so Make is
// skipped. The title, the address and the code stay empty, as the tool look does not draw them.
Task SharePictureView::InitView(records::ShareSmallToolData data) {
    models::GoWithAccount(this, [this] { OnDestroySelf(); });
    Poster poster;
    poster.look = PosterLook::Tool;
    poster.name = data.name;
    poster.contact = data.contact;
    // The names come separated by commas: "a,b" becomes "a、b" after the label.
    poster.caption = QStringLiteral("应用产品:") + QString(data.products).replace(u',', u'、');
    if (data.texture) poster.picture = data.texture->Image();
    co_await Write(std::move(poster), QStringLiteral("sharepicture"));
    if (!_file.isEmpty()) {
        co_await Seconds{1};
        HandOver(data::EShareWay(data.share_way), {data.name, data.contact, {}, _file});
        FileUtil::DeleteFile(_file);
    }
    OnDestroySelf();
}

}  // namespace share
