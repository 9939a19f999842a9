#pragma once
#include "net/RequestBase.h"

namespace net {

// Tells why the server has refused; an ended session has been told already.
void ShowRefusal(const QString& title, const ResponseBase& reply);

// Whoever reads it signs in anew.
void TellSessionEnded(const QString& message);

}  // namespace net
