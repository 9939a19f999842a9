#include "net/Refusal.h"

#include "engine/core/Inject.h"
#include "net/LogoutSignal.h"
#include "ui/TipsBox.h"
#include "util/Session.h"

namespace net {

namespace {

// Replaces the two characters "\n", which the server sends for a line break.
QString WithBreaks(QString message) {
    return message.replace(QStringLiteral("\\n"), QStringLiteral("\n"));
}

}  // namespace

void ShowRefusal(const QString& title, const ResponseBase& reply) {
    if (reply.SessionEnded()) return;
    ui::TipsBox::CreatTipbox(
        WithBreaks(reply.message.isEmpty() ? QStringLiteral("服务端异常请联系客服") : reply.message), title);
}

void TellSessionEnded(const QString& message) {
    if (util::SigningOut::IsRunning()) return;
    const bool isKnown = !endNotice.isEmpty();
    ui::TipsBox::CreatTipbox(WithBreaks(isKnown ? endNotice : message),
                             isKnown ? QStringLiteral("帐号退出提示") : QStringLiteral("帐户未登录"),
                             [session = util::Session()] {
                                 if (session.IsNow()) engine::Inject<LogoutSignal2UI>()->Dispatch();
                             });
}

}  // namespace net
