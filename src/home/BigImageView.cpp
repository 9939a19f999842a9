#include "home/BigImageView.h"

#include "engine/core/Tween.h"
#include "engine/platform/Http.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "ui/ViewManager.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;

namespace home {

namespace {

constexpr double kMoving = 0.5;

}  // namespace

void BigImageView::OnCreate() {
    Child<UIButton>(this, u"CloseBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
}

void BigImageView::Place(QSizeF size, QPointF away) {
    _size = size;
    _away = away;
    QQuickItem* image = Child(this, u"Image");
    image->setSize(size);
    image->setPosition(QPointF(width() - size.width(), height() - size.height()) / 2 + away);
}

void BigImageView::geometryChange(const QRectF& now, const QRectF& before) {
    BaseView::geometryChange(now, before);
    if (!_size.isEmpty()) Place(util::Util::ImgCalculateZoom(_size), _away);
}

void BigImageView::InitView(const records::BigImageData& data) {
    if (data.tex2d) {
        Child<Picture>(this, u"Image/Small")->SetTexture(data.tex2d);
        Place(util::Util::ImgCalculateZoom(QSizeF(data.tex2d->Width(), data.tex2d->Height())), {});
        const QPointF from = data.position.toPointF();
        Tween(this, kMoving, 1, 0, [this, from](double left) { Place(_size, from * left); });
    } else {
        Child(this, u"Image")->setSize(size());  // a picture without a size would not be loaded
    }
    ReadImg(data.url, data.fromServer);
}

// Loads the large picture. If that fails, the small one stays.
Task BigImageView::ReadImg(QString url, bool fromServer) {
    auto whole = Child<Picture>(this, u"Image/Whole");
    whole->SetOnLoaded([this, whole](bool ok) {
        setProperty("waiting", false);
        if (!ok) return;
        const QSizeF from = _size, to = util::Util::ImgCalculateZoom(whole->ImageSize());
        if (from.isEmpty()) return Place(to, _away);
        Tween(this, kMoving, 0, 1, [this, from, to](double done) { Place(from + (to - from) * done, _away); });
    });
    if (!fromServer) co_return whole->SetFile(url);
    HttpRequest request;
    request.url = QUrl(url.startsWith(u"http", Qt::CaseInsensitive) ? url : util::AppConst::WebResource() + url);
    const auto call = HttpClient::Instance().Send(request);
    const HttpReply reply = co_await call->reply;
    if (reply.Ok())
        whole->SetBytes(reply.body);
    else
        setProperty("waiting", false);
}

}  // namespace home
