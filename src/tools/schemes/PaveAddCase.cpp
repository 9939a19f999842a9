/*
 * Sends the case and reports the outcome, except when the session has ended; any status but 1
 * makes the command fail.
 */
#include "tools/schemes/PaveAddCase.h"

#include "ui/TipsBox.h"

namespace tools {

engine::Task PaveAddCaseCmd::Run(AddPaveCaseRequestData data) {
    const net::ResponseBase reply = co_await net::Ask<AddPaveCaseRequest>(data);
    const bool isSent = reply.status == 1;
    if (!reply.SessionEnded())
        ui::TipsBox::CreatTipbox(isSent ? QStringLiteral("发送成功") : QStringLiteral("发送失败"));
    if (!isSent) Fail();
}

}  // namespace tools
