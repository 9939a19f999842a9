#include "tools/PhotoSlab.h"

#include "engine/core/Worker.h"
#include "ui/PhotoForm.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"
#include "util/Util.h"

namespace tools {

engine::Task PickPhotoSlab(QObject*, PreviewTextArea::ChangeProduct take) {
    const QString folder = util::Util::GetCachPaht();
    const auto picking = ui::OpenMultiplePhotonAlbum(folder, 1, {});
    const auto photos = co_await picking;
    if (photos.empty()) co_return;
    const records::StoneAddData photo = photos.front();
    const QString file = util::PathIn(folder, photo.picture);
    const auto reading = engine::OnWorker([file] { return util::FileUtil::ReadTexutre(file); });
    const engine::TexturePtr picture = co_await reading;
    if (!picture) {
        ui::TipsBox::CreatTipbox(QStringLiteral("图片不存在!"));
        co_return;
    }
    records::SceneProduct slab;
    slab._id = util::FileUtil::GenerateGuid();
    slab._name = photo.name;
    slab._width = photo.width.toInt();
    slab._height = photo.height.toInt();
    take(slab, picture);
}

}  // namespace tools
