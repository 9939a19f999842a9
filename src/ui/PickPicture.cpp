#include "ui/PickPicture.h"

#include <QFileInfo>

#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/ui/Stage.h"
#include "ui/TipsBox.h"
#include "ui/WaitingMask.h"
#include "util/FileUtil.h"
#include "util/Photo.h"
#include "util/Util.h"

using namespace engine;

namespace ui {

Async<QByteArray> PickPicture(const QString& title, int side) {
    const Async<QByteArray> picked;
    Album::Pick(util::Util::GetCachPaht()).Then([=](const QStringList& files) {
        if (files.isEmpty()) return picked.Finish({});
        const QString file = files.front();
        const QPointer<QQuickItem> mask = CoverUntilAnswer(Stage::Current(), QStringLiteral("正在读取图片…"));
        OnWorker([=] { return util::PngWithin(file, side); }).Then([=](const QByteArray& picture) {
            const bool waits = Uncover(mask);
            if (waits && picture.isEmpty()) TellNoPicture(file, title);
            util::FileUtil::DeleteFile(file);  // only a copy of the picture in the album
            picked.Finish(waits ? picture : QByteArray());
        });
    });
    return picked;
}

void TellNoPicture(const QString& file, const QString& title) {
    TipsBox::CreatTipbox(
        QFileInfo::exists(file) ? QStringLiteral("图片无法读取，请换一张") : QStringLiteral("图片不存在!"), title);
}

}  // namespace ui
