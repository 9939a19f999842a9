#pragma once
#include <QHash>
#include <QObject>
#include <list>
#include <memory>

#include "engine/core/Task.h"
#include "engine/platform/Http.h"

namespace ui {

// Downloads pictures from the server into their files: a few at a time, in the order in which they were asked for. A
// picture that nobody waits for any more gives way to the others.
class PictureDownloads : public QObject {
    Q_OBJECT
 public:
    struct Result {
        bool ok = false;
        QByteArray unsaved;  // the picture, when the device has no room for its file
        bool late = false;   // failed for want of a connection: another try may bring it
    };
    // Keep this as long as you wait for the picture.
    using Wish = std::shared_ptr<engine::Async<Result>>;

    static PictureDownloads& Instance();
    // A file that is no picture is not kept.
    Wish Fetch(const QString& url, const QString& file, bool isDesImg = false);

 private:
    struct Download {
        QString url, file;
        bool isDesImg;
        std::weak_ptr<engine::Async<Result>> wish;
        std::shared_ptr<engine::HttpCall> call;  // once it is under way
    };
    using Entry = std::shared_ptr<Download>;
    void Next();
    engine::Task Run(Entry download);

    std::list<Entry> _waiting, _running;
    QHash<QString, int> _late;  // by address, how often a picture did not come at all
};

}  // namespace ui
