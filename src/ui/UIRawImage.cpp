#include "ui/UIRawImage.h"

#include "engine/core/Log.h"
#include "ui/TipsBox.h"
#include "util/DesForImage.h"
#include "util/Line.h"
#include "util/Util.h"

using util::Util;

namespace ui {

namespace {

// The name of the file that keeps the picture of an address.
QString NameOf(const QString& url, const QString& suffix) {
    QString name = Util::GetFileNamePrefix(url);
    const qsizetype dot = name.lastIndexOf(u'.');
    return suffix.isEmpty() || name.contains(u"_thumb") || dot < 0 ? name : name.insert(dot, suffix);
}

}  // namespace

void UIRawImage::LoadAndSave(const QString& imgeUrl, const QString& savePath, PictureOptions options) {
    const QString file = util::PathIn(savePath, NameOf(imgeUrl, options.suffix));
    const bool shown = !file.isEmpty() && Source() == file && GetStatus() != Failed;
    if (imgeUrl == _url && file == _file && (_download || shown)) return;
    _options = std::move(options);
    if (_options.scale > 0 && size().isEmpty()) {  // a place until the picture says how high it is
        const double side = std::max(_options.width, _options.height);
        setSize({_options.width > 0 ? _options.width : side, _options.height > 0 ? _options.height : side});
    }
    _url = imgeUrl;
    _file = file;
    _download.reset();
    if (file.isEmpty()) {
        if (!imgeUrl.isEmpty()) engine::LogError(this, QStringLiteral("[图片加载失败] 路径:") + imgeUrl);
        Clear();
        return End(false);
    }
    if (QFile::exists(file)) return Read(file, Origin::Cache);
    Clear();
    SetWaiting(true);
    Download();
}

void UIRawImage::Load(const QString& path, PictureOptions options) {
    _options = std::move(options);
    _url = _file = path;
    _download.reset();
    Read(path, Origin::Device);
}

void UIRawImage::Read(const QString& file, Origin origin) {
    _origin = origin;
    SetFading(origin == Origin::Server);
    SetFile(file, _options.isDesImg ? util::DesForImage::DesDecodeFile : nullptr);
}

void UIRawImage::Download() {
    _download = PictureDownloads::Instance().Fetch(_url, _file, _options.isDesImg);
    _download->Then(this, [this, wish = std::weak_ptr(_download)](const PictureDownloads::Result& result) {
        if (wish.lock() != _download) return;
        _download.reset();
        if (!Waiting()) return;  // somebody has set another picture
        _origin = Origin::Server;
        if (result.ok) return result.unsaved.isEmpty() ? Read(_file, Origin::Server) : SetBytes(result.unsaved, _file);
        SetFailed();
        if (!result.late) return;
        util::Line::Better(2).Then(this, [this, url = _url](bool) {
            if (url != _url || _download || GetStatus() != Failed) return;
            SetWaiting(true);
            if (isVisible()) Download();
        });
    });
}

void UIRawImage::OnLoaded(bool ok) {
    const bool own = Source() == _file;  // not a picture that somebody has set
    if (own && !ok && _origin == Origin::Cache) {
        // The file was damaged: a new download takes its place.
        Clear();
        SetWaiting(true);
        return Download();
    }
    if (own && !ok && _origin == Origin::Device) TipsBox::CreatTipbox(QStringLiteral("加载失败，请重新加载！"));
    if (own && ok && _options.scale > 0) {
        const QSizeF size = Util::GetScalRect(ImageSize(), {_options.width, _options.height}, _options.scale);
        setSize({std::trunc(size.width()), std::trunc(size.height())});
    }
    End(ok);
}

void UIRawImage::End(bool ok) {
    // After a failure the callback is kept: if another try brings the picture, it is called again.
    const auto complete = ok ? std::exchange(_options.complete, nullptr) : _options.complete;
    if (complete) engine::Guard(this, "picture", [&] { complete(ok); });
    Picture::OnLoaded(ok);
}

// A cell that scrolled away or a page that is hidden waits for no picture; shown again, it goes on.
void UIRawImage::itemChange(ItemChange change, const ItemChangeData& data) {
    Picture::itemChange(change, data);
    if (change != ItemVisibleHasChanged) return;
    if (!data.boolValue)
        _download.reset();
    else if (Waiting() && Source().isEmpty() && !_download && !_file.isEmpty())
        QFile::exists(_file) ? Read(_file, Origin::Cache) : Download();
}

}  // namespace ui
