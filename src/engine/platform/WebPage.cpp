#include "engine/platform/WebPage.h"

#include <QRegularExpression>
#include <QStringDecoder>

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/platform/Http.h"
#include "engine/platform/Share.h"
#include "engine/ui/Templates.h"

namespace engine {

void WebPage::Load(const QUrl& address, const QHash<QByteArray, QByteArray>& headers) {
    Destroy(_text);
    _address = address;
    HttpRequest request;
    request.url = address;
    request.headers = headers;
    _call = HttpClient::Instance().Send(request);
    _call->reply.Then(this, [this, call = _call.get()](const HttpReply& reply) {
        if (call != _call.get()) return;
        if (!reply.Ok()) LogError(this, reply.error);
        if (reply.Ok() && Show(reply.body))
            Q_EMIT finished();
        else
            Q_EMIT failed();
    });
}

bool WebPage::Show(const QByteArray& page) {
    constexpr auto anywhere =
        QRegularExpression::CaseInsensitiveOption | QRegularExpression::DotMatchesEverythingOption;
    static const QRegularExpression styles(QStringLiteral("<style.*?</style>"), anywhere);
    // The view around the page shows its title, so a heading that repeats it is left out.
    static const QRegularExpression title(QStringLiteral("(<title>(.*?)</title>.*?)<h1>\\2</h1>"), anywhere);
    QString html = QStringDecoder::decoderForHtml(page).decode(page);
    html.remove(styles).replace(title, QStringLiteral("\\1"));
    _text = Templates::Create(QStringLiteral("UI/Platform/WebText"), this,
                              {{QStringLiteral("page"), QVariant::fromValue<QObject*>(this)},
                               {QStringLiteral("address"), _address},
                               {QStringLiteral("html"), html}});
    return _text;
}

void WebPage::openLink(const QString& link) {
    const QString address = _address.resolved(QUrl(link)).toString();
    if (address.endsWith(u".mp4"))
        Q_EMIT filmTapped(address);
    else
        OpenInBrowser(address);
}

}  // namespace engine
