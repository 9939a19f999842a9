#pragma once
#include "net/RequestBase.h"

namespace net {

inline const QString kNoConnection = QStringLiteral("连接服务器超时\n请检查您的网络，然后重试");

// What makes something new may be there now: another try would make it twice.
inline const QString kUnsure = QStringLiteral("网络中断，没有收到服务器的回答\n可能已经成功，请先查看再重试");

// Tells why the server has refused; an ended session has been told already.
void ShowRefusal(const QString& title, const ResponseBase& reply);

// No answer of the server: what was asked for may have been done all the same.
inline bool Unanswered(const ResponseBase& reply) {
    return reply.IsError() && !reply.SessionEnded();
}

// Whoever reads it signs in anew. Who is signing out hears nothing of it.
void TellSessionEnded(const QString& message);
// Until the server has answered whether the session has ended: why, as a notice says. That is told then.
inline QString endNotice;

}  // namespace net
