#include "ui/PhotoForm.h"

#include "engine/core/Object.h"
#include "engine/platform/Album.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "ui/TipsBox.h"

using namespace engine;
using records::StoneAddData;

namespace ui {

namespace {

using Answer = Async<std::vector<StoneAddData>>;

// The form for the picked pictures, and what it answers.
class PhotoForm : public QObject {
    Q_OBJECT
 public:
    PhotoForm(const QString& folder, int most, const QJsonValue& categories, Answer answer, QQuickItem* parent)
        : _folder(folder), _answer(std::move(answer)) {
        _page = Templates::Create(QStringLiteral("UI/Shared/PhotoForm"), parent,
                                  {{QStringLiteral("form"), QVariant::fromValue<QObject*>(this)},
                                   {QStringLiteral("most"), most},
                                   {QStringLiteral("categories"), categories.toVariant()}});
        if (_page) setParent(_page);  // whoever owns the page may close it
        else finish({});
    }
    void Add(const QStringList& pictures) {
        if (_page && !pictures.isEmpty()) QMetaObject::invokeMethod(_page, "add", Q_ARG(QVariant, pictures));
    }

    // What its template calls.
    Q_INVOKABLE void addPictures(int most) {
        Album::Pick(_folder, most).Then(this, [this](const QStringList& pictures) { Add(pictures); });
    }
    Q_INVOKABLE void addCategory() {
        const auto add = [form = QPointer<PhotoForm>(this)](const QString& name) {
            if (form && form->_page) QMetaObject::invokeMethod(form->_page, "addCategory", Q_ARG(QVariant, name.trimmed()));
        };
        TipsBox::CreateInputTipsBox(QStringLiteral("请输入分类"), {}, add, [] {});
    }
    Q_INVOKABLE void finish(const QVariantList& photos) {
        std::vector<StoneAddData> answer;
        FromJson(QJsonArray::fromVariantList(photos), answer);
        if (_page) Destroy(_page);
        else deleteLater();
        _answer.Finish(answer);
    }

 private:
    const QString _folder;
    Answer _answer;
    QQuickItem* _page = nullptr;
};

}  // namespace

Answer OpenMultiplePhotonAlbum(const QString& folder, int most, const std::vector<records::CustType>& categories) {
    const Answer answer;
    Album::Pick(folder, most).Then([answer, folder, most, list = ToJson(categories)](const QStringList& pictures) {
        if (pictures.isEmpty()) return answer.Finish({});
        (new PhotoForm(folder, most, list, answer, Stage::Current()->Overlay()))->Add(pictures);
    });
    return answer;
}

Answer DescribePictures(QQuickItem* page, const QStringList& pictures, const QString& folder, int most,
                        const std::vector<records::CustType>& categories) {
    const Answer answer;
    (new PhotoForm(folder, most, ToJson(categories), answer, page))->Add(pictures.mid(0, most));
    return answer;
}

}  // namespace ui

#include "PhotoForm.moc"
