#include "ui/PhotoForm.h"

#include "engine/core/Object.h"
#include "engine/platform/Album.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"

using namespace engine;
using records::StoneAddData;

namespace ui {

namespace {

using Answer = Async<std::vector<StoneAddData>>;

// The form for the picked pictures, and what it answers.
class PhotoForm : public QObject {
    Q_OBJECT
 public:
    PhotoForm(const QStringList& pictures, const QJsonValue& categories, Answer answer) : _answer(std::move(answer)) {
        _page = Templates::Create(QStringLiteral("UI/Shared/PhotoForm"), Stage::Current()->Overlay(),
                                  {{QStringLiteral("form"), QVariant::fromValue<QObject*>(this)},
                                   {QStringLiteral("pictures"), pictures},
                                   {QStringLiteral("categories"), categories.toVariant()}});
        if (!_page) finish({});
    }
    Q_INVOKABLE void finish(const QVariantList& photos) {
        std::vector<StoneAddData> answer;
        FromJson(QJsonArray::fromVariantList(photos), answer);
        Destroy(_page);
        Destroy(this);
        _answer.Finish(answer);
    }

 private:
    Answer _answer;
    QQuickItem* _page = nullptr;
};

}  // namespace

Answer OpenMultiplePhotonAlbum(const QString& folder, int most, const std::vector<records::CustType>& categories) {
    const Answer answer;
    Album::Pick(folder, most).Then([answer, list = ToJson(categories)](const QStringList& pictures) {
        if (pictures.isEmpty()) return answer.Finish({});
        new PhotoForm(pictures, list, answer);
    });
    return answer;
}

}  // namespace ui

#include "PhotoForm.moc"
