#include "ui/PickPicture.h"

#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"
#include "util/Photo.h"
#include "util/Util.h"

using namespace engine;

namespace ui {

Async<QByteArray> PickPicture(const QString& title, int side) {
    const Async<QByteArray> picked;
    Album::Pick(util::Util::GetCachPaht()).Then([=](const QStringList& files) {
        if (files.isEmpty()) return picked.Finish({});
        const auto scaled = OnWorker([file = files.front(), side] {
            const QByteArray picture = util::PngWithin(file, side);
            util::FileUtil::DeleteFile(file);  // a copy
            return picture;
        });
        scaled.Then([=](const QByteArray& picture) {
            if (picture.isEmpty()) TipsBox::CreatTipbox(QStringLiteral("图片无法读取，请换一张"), title);
            picked.Finish(picture);
        });
    });
    return picked;
}

}  // namespace ui
