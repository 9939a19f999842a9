#include "net/Refusal.h"

#include "ui/TipsBox.h"

namespace net {

void ShowRefusal(const QString& title, const ResponseBase& reply) {
    if (reply.SessionEnded()) return;
    QString message = reply.message.isEmpty() ? QStringLiteral("服务端异常请联系客服") : reply.message;
    ui::TipsBox::CreatTipbox(message.replace(QStringLiteral("\\n"), QStringLiteral("\n")), title);
}

}  // namespace net
