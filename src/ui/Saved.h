#pragma once
#include "util/Session.h"

namespace ui {

// What is told of something that was saved. Whose session has ended sees it in no list before he signs in anew.
inline QString SavedMessage(const QString& message) {
    return util::IsAuthorHere() ? message : QStringLiteral("已存入本机，重新登录后可见");
}

}  // namespace ui
