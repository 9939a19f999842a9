#pragma once
#include "util/Session.h"

namespace ui {

// The message after something was saved. A user whose session has ended sees it in no list before signing in anew.
inline QString SavedMessage(const QString& message) {
    return util::IsAuthorHere() ? message : QStringLiteral("已存入本机，重新登录后可见");
}

}  // namespace ui
