#include "engine/platform/Album.h"

#include <QQmlComponent>

#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {

QList<QStringList>& Answers() {
    static QList<QStringList> answers;
    return answers;
}

// Tells C++ what the dialog tells QML.
class Picking : public QObject {
    Q_OBJECT
 public:
    explicit Picking(std::function<void(QStringList)> done) : _done(std::move(done)) {}
    Q_INVOKABLE void finish(const QList<QUrl>& files) {
        QStringList paths;
        for (const QUrl& file : files) paths << file.toLocalFile();
        _done(paths);
        deleteLater();
    }

 private:
    std::function<void(QStringList)> _done;
};

void Ask(bool several, std::function<void(QStringList)> done) {
    QQmlComponent dialog(&Templates::Engine(), QUrl(QStringLiteral("qrc:/UI/Platform/PickPictures.qml")));
    auto picking = new Picking(std::move(done));
    QObject* made = dialog.createWithInitialProperties({{QStringLiteral("several"), several},
                                                        {QStringLiteral("picking"), QVariant::fromValue<QObject*>(picking)}});
    if (made) return made->setParent(picking);
    LogError(dialog.errorString());
    picking->finish({});
}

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
        QStringList copies;
        for (const QString& file : files.mid(0, most)) copies << CopyInto(folder, file);
        copies.removeAll({});
        picked.Finish(copies);
    };
    if (Answers().isEmpty()) Ask(most > 1, take); else take(Answers().takeFirst());
    return picked;
}

}  // namespace engine

#include "Album.moc"
