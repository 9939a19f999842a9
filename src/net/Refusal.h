#pragma once
#include "net/RequestBase.h"

namespace net {

inline const QString kNoConnection = QStringLiteral("连接服务器超时\n请检查您的网络，然后重试");

// The message when no answer came to a request that creates something: it may exist now, and another try would create
// it twice.
inline const QString kUnsure = QStringLiteral("网络中断，没有收到服务器的回答\n可能已经成功，请先查看再重试");

// Shows the user the reason for a refusal. Does nothing after an ended session, as he has been told already.
void ShowRefusal(const QString& title, const ResponseBase& reply);

// Whether the server has not answered. It may have done what was asked for nevertheless.
inline bool Unanswered(const ResponseBase& reply) {
    return reply.IsError() && !reply.SessionEnded();
}

// Tells the user that he must sign in again. Does nothing while he is signing out.
void TellSessionEnded(const QString& message);
// The reason that a notice gave for the end of the session. Set until the server has confirmed the end;
// TellSessionEnded shows it.
inline QString endNotice;

}  // namespace net
