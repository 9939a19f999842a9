#include "engine/platform/Album.h"

#include <QStandardPaths>

#include "engine/core/Events.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {

QList<QStringList>& Answers() {
    static QList<QStringList> answers;
    return answers;
}

// Where the next pick starts.
QString& LastFolder() {
    static QString folder = QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
    return folder;
}

// The page on which the user picks, and what it answers.
class Picking : public QObject {
    Q_OBJECT
 public:
    Picking(int most, std::function<void(QStringList)> done) : _done(std::move(done)) {
        _page = Templates::Create(QStringLiteral("UI/Platform/PickPictures"), Stage::Current()->Overlay(),
                                  {{QStringLiteral("album"), QVariant::fromValue<QObject*>(this)},
                                   {QStringLiteral("most"), most},
                                   {QStringLiteral("folder"), QUrl::fromLocalFile(LastFolder())}});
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

}  // namespace

bool Album::Save(const QString& file) {
    const bool saved = !CopyInto(Device::AlbumPath(), file).isEmpty();
    if (!saved) LogError(QStringLiteral("not saved to the album: %1").arg(file));
    return saved;
}

void Album::AnswerNextPick(const QStringList& files) { Answers() << files; }

Async<QStringList> Album::Pick(const QString& folder, int most) {
    Async<QStringList> picked;
    const auto take = [folder, most, picked](const QStringList& files) {
        if (!files.isEmpty()) LastFolder() = QFileInfo(files[0]).path();
        QStringList copies;
        for (const QString& file : files.mid(0, most)) copies << CopyInto(folder, file);
        if (copies.removeAll({}) > 0) Events::Broadcast("pictures not copied");
        picked.Finish(copies);
    };
    if (Answers().isEmpty()) new Picking(most, take); else take(Answers().takeFirst());
    return picked;
}

}  // namespace engine

#include "Album.moc"
