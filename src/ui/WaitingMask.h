#pragma once
#include <QQuickItem>

namespace ui {

// Covers all pages with a text while the user has to wait. Destroy the returned item to end that; it also goes with
// `owner`.
QQuickItem* Cover(QObject* owner, const QString& text);

// The same for work that mostly ends within a moment: only then does the cover show.
QQuickItem* CoverIfLong(QObject* owner, const QString& text);

// The same while a server is asked, or a list is searched. The user may close the cover and go on; then the answer must
// change nothing any more:
//
//     const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, QStringLiteral("正在退出…"));
//     const auto reply = co_await request;
//     if (!ui::Uncover(mask)) co_return;
QQuickItem* CoverUntilAnswer(QObject* owner, const QString& text);
bool Uncover(QQuickItem* mask);  // false when the user had closed it

}  // namespace ui
