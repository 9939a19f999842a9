#pragma once
#include <QString>

namespace engine {

enum class ShareTo { Chat, Timeline, QQ };

struct SharedItem {
    QString title, text, link;
    QString picture;  // a file
};

// Hands something to a messaging app. On the desktop each share becomes a folder in the album, with the picture and a
// text file, for the user to send on. True when it was handed over.
bool Share(ShareTo app, const SharedItem& item);

// Opens a web address in the system's browser; only http and https.
bool OpenInBrowser(const QString& address);

}  // namespace engine
