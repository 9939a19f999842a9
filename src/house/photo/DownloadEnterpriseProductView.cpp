#include "house/photo/DownloadEnterpriseProductView.h"

#include <QFile>

#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Slider.h"
#include "house/photo/PhotoScene.h"
#include "house/plan/Signals.h"
#include "scene/materials/ProductTabs.h"
#include "scene/preview/PanoramaLook.h"
#include "ui/PickPicture.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using ui::TipsBox;

namespace house {

namespace {

// Reads the photo no larger than any screen shows it and any device can handle.
TexturePtr ReadPhoto(const QString& path) {
    QFile file(path);
    const QImage photo = file.open(QIODevice::ReadOnly) ? DecodeImage(file.readAll(), {4096, 4096}) : QImage();
    return photo.isNull() ? nullptr : std::make_shared<Texture>(photo, path);
}

}  // namespace

void DownloadEnterpriseProductView::OnCreate() {
    Child<UIButton>(this, u"Btn_Return")->SetOnClick([] { Inject<DiyCaseQuitSignal2Cmd>()->Dispatch(); });
    Child<UIButton>(this, u"Btn_AddBg")->SetOnClick([this] { AddBgOnClick(); });
    Child<UIButton>(this, u"Points/Btn_Clear")->SetOnClick([this] {
        QMetaObject::invokeMethod(Child(this, u"Fram/Marks"), "removeLast");
    });
    Child<UIButton>(this, u"Points/Btn_Complete")->SetOnClick([this] { ComplePointClick(); });
    Child<UISlider>(this, u"Sliders/TexSize")->SetOnValueChanged([](double value) {
        if (PhotoScene* photo = PhotoScene::Instance()) photo->SetStoneSize(float(value));
    });
    for (const char* name : {"Sliders/VerPerspec", "Sliders/HorPerSpec"})
        Child<UISlider>(this, QString::fromLatin1(name))->SetOnValueChanged([this](double) { SetPerspective(); });

    scene::WireProductTabs(Child(this, u"Right/Rect"));
    Child<UIButton>(this, u"Right/Rect/Btn_RightPopUp")->SetOnClick([this] { OpenLibrary(!_libraryOpen); });
    Child(this, u"Right/Rect/AddStoneBtn")->setVisible(false);
}

Task DownloadEnterpriseProductView::AddBgOnClick() {
    const QStringList files = co_await Album::Pick(util::Util::GetAlbumPath());
    if (files.isEmpty()) co_return;
    const TexturePtr photo = co_await OnWorker([file = files.first()] { return ReadPhoto(file); });
    PhotoScene* scene = PhotoScene::Instance();
    if (!photo) ui::TellNoPicture(files.first());
    util::FileUtil::DeleteFile(files.first());  // the picked file is only a copy
    if (!photo || !scene) co_return;
    _photo = scene->ShowPhoto(photo);
    _step = TapPoints;
    Q_EMIT changed();
}

Task DownloadEnterpriseProductView::ComplePointClick() {
    QQuickItem* marks = Child(this, u"Fram/Marks");
    // A finger cannot reach the very edge of the photo: points close to it count as on it.
    const auto place = [](double at) { return at < 0.03 ? 0 : at > 0.97 ? 1 : at; };
    std::vector<QPointF> outline;
    for (const QVariant& point : marks->property("points").toList())
        outline.emplace_back(place(point.toPointF().x() / marks->width()),
                             place(point.toPointF().y() / marks->height()));
    PhotoScene* scene = PhotoScene::Instance();
    if (!scene) co_return;
    _loading = true;
    Q_EMIT changed();
    const bool isCut = co_await scene->Cut(outline);
    _loading = false;
    if (isCut) {
        _step = Fit;
        QMetaObject::invokeMethod(marks, "clear");
        SetPerspective();
    } else {
        TipsBox::CreatTipbox(QStringLiteral("请沿着要铺贴的区域至少点选三个点"));
    }
    Q_EMIT changed();
    if (isCut) OpenLibrary(true);
}

void DownloadEnterpriseProductView::SetPerspective() {
    const auto value = [this](QStringView name) { return float(Child<UISlider>(this, name)->Value()); };
    if (PhotoScene* photo = PhotoScene::Instance())
        photo->SetPerspective(value(u"Sliders/VerPerspec"), value(u"Sliders/HorPerSpec"));
}

void DownloadEnterpriseProductView::OpenLibrary(bool open) {
    _libraryOpen = open;
    Q_EMIT changed();
    Events::Broadcast(scene::MoveRotateRect, 0, open ? 1568 : 2048);
}

void DownloadEnterpriseProductMediator::OnRegister() {
    _scene3dModel->InitRightParent(Child(View(), u"Right/Rect/ViewParent"));
    scene::OpenProductTab(Child(View(), u"Right/Rect"));
}

}  // namespace house
