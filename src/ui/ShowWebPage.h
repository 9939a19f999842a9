#pragma once
#include "engine/platform/WebPage.h"

namespace ui {

// Loads a page into its frame: `spinner` turns until the page fades in. If the page does not come, `failed` is called,
// and then a box says so, unless the frame is hidden by then. `name` is the page's name in that box.
void ShowWebPage(engine::WebPage* page, QQuickItem* spinner, const QString& address, std::function<void()> failed = {},
                 const QHash<QByteArray, QByteArray>& headers = {}, const QString& name = QStringLiteral("功能介绍"));

}  // namespace ui
