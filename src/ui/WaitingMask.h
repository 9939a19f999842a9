#pragma once
#include <QQuickItem>

namespace ui {

// Covers all pages with a text while nobody may go on. It goes when it is destroyed, or with its owner.
QQuickItem* Cover(QObject* owner, const QString& text);

// The same while a server is asked. The user may close it and go on; then the answer is no news to him:
//
//     const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, QStringLiteral("正在退出…"));
//     const auto reply = co_await request;
//     if (!ui::Uncover(mask)) co_return;
QQuickItem* CoverUntilAnswer(QObject* owner, const QString& text);
bool Uncover(QQuickItem* mask);  // false when the user had closed it

}  // namespace ui
