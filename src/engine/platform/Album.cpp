#include "engine/platform/Album.h"

#include <QCameraDevice>
#include <QDir>
#include <QMediaDevices>
#include <QStandardPaths>

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/Film.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {

QList<QStringList>& Answers() {
    static QList<QStringList> answers;
    return answers;
}

// The folder in which the next pick starts.
QString& LastFolder() {
    static QString folder = QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
    return folder;
}

// The page on which the user picks or takes pictures; `done` gets the files.
class Picking : public QObject {
    Q_OBJECT
 public:
    Picking(const QString& page, QVariantMap settings, std::function<void(QStringList)> done) : _done(std::move(done)) {
        settings[QStringLiteral("album")] = QVariant::fromValue<QObject*>(this);
        _page = Templates::Create(QStringLiteral("UI/Platform/") + page, Stage::Current()->Overlay(), settings);
        if (!_page) finish({});
    }
    Q_INVOKABLE void finish(const QStringList& files) {
        Destroy(_page);
        Destroy(this);
        _done(files);
    }

 private:
    std::function<void(QStringList)> _done;
    QQuickItem* _page = nullptr;
};

QStringList Copy(const QStringList& files, const QString& folder) {
    QStringList copies;
    for (const QString& file : files) copies << CopyInto(folder, file);
    if (copies.removeAll({}) > 0) Events::Broadcast(PicturesNotCopied);
    return copies;
}

}  // namespace

bool Album::Save(const QString& file) {
    const bool saved = !CopyInto(Device::AlbumPath(), file).isEmpty();
    if (!saved) LogError(QStringLiteral("not saved to the album: %1").arg(file));
    return saved;
}

void Album::AnswerNextPick(const QStringList& files) {
    Answers() << files;
}

Async<QStringList> Album::Pick(const QString& folder, int most) {
    Async<QStringList> picked;
    const auto take = [folder, most, picked](const QStringList& files) {
        if (!files.isEmpty()) LastFolder() = QFileInfo(files[0]).path();
        picked.Finish(Copy(files.mid(0, most), folder));
    };
    if (!Answers().isEmpty())
        take(Answers().takeFirst());
    else {
        const QString start = QFileInfo::exists(LastFolder()) ? LastFolder() : QDir::homePath();
        new Picking(QStringLiteral("PickPictures"), {{"most", most}, {"folder", QUrl::fromLocalFile(start)}}, take);
    }
    return picked;
}

Async<QStringList> Album::Take(const QString& folder) {
    ChooseMediaBackend();
    if (!Answers().isEmpty() || QMediaDevices::videoInputs().isEmpty()) return Pick(folder);
    Async<QStringList> taken;
    QDir().mkpath(Device::CachePath());
    new Picking(QStringLiteral("TakePhoto"), {{"file", QString(Device::CachePath() + QStringLiteral("/photo.jpg"))}},
                [folder, taken](const QStringList& files) { taken.Finish(Copy(files, folder)); });
    return taken;
}

}  // namespace engine

#include "Album.moc"
