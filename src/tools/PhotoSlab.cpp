#include "tools/PhotoSlab.h"

#include <QBuffer>
#include <QScopeGuard>

#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "tools/CropFrame.h"
#include "ui/PhotoForm.h"
#include "ui/PickPicture.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using engine::Stage, engine::TexturePtr;
using util::FileUtil;

namespace tools {

namespace {

// Reads the photo no larger than any screen shows it and any device can handle.
engine::Async<TexturePtr> Read(const QString& file) {
    return engine::OnWorker([file] { return FileUtil::ReadTexutre(file, false, {4096, 4096}); });
}

}  // namespace

engine::Task PickPhotoSlab(QObject*, TakeStone take, bool crop) {
    const QString folder = util::Util::GetCachPaht();
    const QStringList files = co_await engine::Album::Pick(folder);
    if (files.isEmpty()) co_return;
    QStringList copies = files;
    const auto tidy = qScopeGuard([&copies] {
        for (const QString& copy : copies) FileUtil::DeleteFile(copy);
    });
    if (crop) {
        const TexturePtr photo = co_await Read(files.front());
        if (!photo) co_return ui::TellNoPicture(files.front());
        const QPointer<CropFrame> page =
            engine::Templates::Create<CropFrame>(QStringLiteral("UI/Tools/CropFrame"), Stage::Current()->Overlay());
        const auto close = qScopeGuard([page] {
            if (page) engine::Destroy(page);
        });
        const Cropped part = co_await page->Open(photo->Image());
        if (part.picture.isNull()) co_return;
        const bool isSaved = co_await engine::OnWorker([picture = part.picture, file = files.front()] {
            QBuffer bytes;
            return picture.save(&bytes, "JPG", 95) && FileUtil::SaveFile(file, bytes.data());
        });
        if (!isSaved) {
            ui::TipsBox::CreatTipbox(QStringLiteral("请检查设备的存储空间后重新选择"));
            co_return;
        }
    }
    const engine::Async<records::StoneAddData> described;
    co_await ui::DescribePictures(Stage::Current()->Overlay(), files, folder, 1, {},
                                  [described](const records::StoneAddData& photo) { described.Finish(photo); });
    if (!described.Done()) co_return;
    const records::StoneAddData photo = described.Value();
    const QString file = util::PathIn(folder, photo.picture);
    copies << file;  // the user may have chosen another photo in the form
    const TexturePtr picture = co_await Read(file);
    if (!picture) co_return ui::TellNoPicture(file);
    records::SceneProduct slab;
    slab._id = FileUtil::GenerateGuid();
    slab._name = photo.name;
    slab._width = photo.width.toInt();
    slab._height = photo.height.toInt();
    take(slab, picture);
}

}  // namespace tools
