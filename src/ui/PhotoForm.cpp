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

// The form for the picked pictures.
class PhotoForm : public QObject {
    Q_OBJECT
 public:
    PhotoForm(const QString& folder, int most, const QJsonValue& categories, TakePicture take, int first,
              Async<bool> end, QQuickItem* parent)
        : _folder(folder), _take(std::move(take)), _end(std::move(end)) {
        _page = Templates::Create(QStringLiteral("UI/Shared/PhotoForm"), parent,
                                  {{QStringLiteral("form"), QVariant::fromValue<QObject*>(this)},
                                   {QStringLiteral("most"), most},
                                   {QStringLiteral("first"), first},
                                   {QStringLiteral("categories"), categories.toVariant()}});
        if (_page)
            setParent(_page);  // the owner of the page may close it
        else
            finish();
    }
    void Add(const QStringList& pictures) {
        if (_page && !pictures.isEmpty()) QMetaObject::invokeMethod(_page, "add", Q_ARG(QVariant, pictures));
    }

    // Called by the template.
    Q_INVOKABLE void addPictures(int most) {
        Album::Pick(_folder, most).Then(this, [this](const QStringList& pictures) { Add(pictures); });
    }
    Q_INVOKABLE void addCategory() {
        const auto add = [form = QPointer<PhotoForm>(this)](const QString& name) {
            if (form && form->_page)
                QMetaObject::invokeMethod(form->_page, "addCategory", Q_ARG(QVariant, name.trimmed()));
        };
        TipsBox::CreateInputTipsBox(QStringLiteral("请输入分类"), {}, add, [] {});
    }
    Q_INVOKABLE void take(const QVariantMap& picture) {
        StoneAddData data;
        FromJson(QJsonObject::fromVariantMap(picture), data);
        _take(data);
    }
    Q_INVOKABLE void leave(int photos) {
        TipsBox::Ask(QStringLiteral("还有 %1 张图片没有添加，已填写的内容不会保留。").arg(photos),
                     QStringLiteral("确定离开吗？"))
            .Then(this, [this](bool yes) {
                if (yes) finish();
            });
    }
    Q_INVOKABLE void finish() {
        if (_page)
            Destroy(_page);
        else
            deleteLater();
        _end.Finish(true);
    }

 private:
    const QString _folder;
    const TakePicture _take;
    const Async<bool> _end;
    QQuickItem* _page = nullptr;
};

}  // namespace

Async<bool> OpenMultiplePhotonAlbum(const QString& folder, int most, const std::vector<records::CustType>& categories,
                                    TakePicture take, int first) {
    const Async<bool> end;
    Album::Pick(folder, most).Then([=, list = ToJson(categories)](const QStringList& pictures) {
        if (pictures.isEmpty()) return end.Finish(false);
        (new PhotoForm(folder, most, list, take, first, end, Stage::Current()->Overlay()))->Add(pictures);
    });
    return end;
}

Async<bool> DescribePictures(QQuickItem* page, const QStringList& pictures, const QString& folder, int most,
                             const std::vector<records::CustType>& categories, TakePicture take, int first) {
    const Async<bool> end;
    (new PhotoForm(folder, most, ToJson(categories), std::move(take), first, end, page))->Add(pictures.mid(0, most));
    return end;
}

}  // namespace ui

#include "PhotoForm.moc"
