#include "scene/commands/CaptureSceneCmd.h"

#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/scene/CameraView.h"
#include "scene/core/SceneMgr.h"
#include "ui/Failure.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using engine::Task;
using util::FileUtil, util::Util;

namespace scene {

namespace {

constexpr float kContrast = 1.2f;

// Dark places become darker, bright ones brighter.
QImage Strengthen(QImage picture) {
    static const auto strong = [] {
        std::array<uchar, 256> table;
        for (int c = 0; c < 256; ++c)
            table[c] = uchar(std::clamp(std::lround((c - 127.5f) * kContrast + 127.5f), 0L, 255L));
        return table;
    }();
    picture.convertTo(QImage::Format_RGB888);
    for (int y = 0; y < picture.height(); ++y) {
        uchar* row = picture.scanLine(y);
        std::transform(row, row + 3 * picture.width(), row, [](uchar c) { return strong[c]; });
    }
    return picture;
}

}  // namespace

Task CaptureSceneCmd::Take(QObject* owner, QString file, QSize size) {
    co_await Settle(owner);
    const QImage taken = co_await engine::Capture(engine::Camera::Main(), size);
    const bool isSaved = co_await engine::OnWorker([taken, file] {
        return !taken.isNull() && FileUtil::SaveTexture(engine::Texture(Strengthen(taken)), file, false);
    });
    if (!isSaved) FileUtil::DeleteFile(file);  // an older picture there would be taken for this one
}

Task CaptureSceneCmd::Run() {
    const int type = SceneMgr::Instance().Scene().type_id;
    if (type < data::TScene::Panorama || type > data::TScene::Model) co_return;
    const QString file = Util::PicturesPath() + QStringLiteral("SceneCapturePic.png");
    co_await Take(this, file, QSize(4096, 3072));
    if (QFile::exists(file) && engine::Album::Save(file))
        // This needs no message box: saving the design shows one.
        ui::Tips::Create(ui::TipsType::MESSAGE_HINT, QStringLiteral("场景已保存到相册"));
    else
        co_await Tell(&ui::Failure::Album);
}

}  // namespace scene
