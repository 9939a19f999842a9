#pragma once
#include "engine/platform/WebPage.h"

namespace ui {

// Loads a page into its frame: the spinner turns until it fades in. When it does not come a box says so, after
// `failed`, unless the frame is hidden by then; `name` is what the user knows the page by.
void ShowWebPage(engine::WebPage* page, QQuickItem* spinner, const QString& address, std::function<void()> failed = {},
                 const QHash<QByteArray, QByteArray>& headers = {}, const QString& name = QStringLiteral("功能介绍"));

}  // namespace ui
