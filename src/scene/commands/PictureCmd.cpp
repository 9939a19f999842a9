#include "scene/commands/PictureCmd.h"

#include "engine/core/Worker.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"

using engine::NextFrame, engine::Task;

namespace scene {

PictureCmd::PictureCmd() {
    static QPointer<PictureCmd> last;
    _before = std::exchange(last, this);
}

Task PictureCmd::Settle() {
    SceneMgr::Select(nullptr);  // the marks round it are no part of the room
    while (!SceneMgr::Instance().IsQuiet()) co_await NextFrame{};
}

Task PictureCmd::Tell(const QString& message, const QString& title) {
    return Tell([=] { return ui::TipsBox::CreatTipbox(message, title); });
}

Task PictureCmd::Tell(std::function<ui::TipsBox*()> open) {
    while (_before) co_await NextFrame{};
    const QPointer<ui::TipsBox> box = open();
    while (engine::InService(box)) co_await NextFrame{};
}

engine::Async<bool> PictureCmd::Save(QImage picture, QString file, QSize size) {
    return engine::OnWorker([picture = std::move(picture), file = std::move(file), size]() mutable {
        if (picture.isNull()) return false;
        if (picture.size() != size) picture = picture.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        return util::FileUtil::SaveTexture(engine::Texture(std::move(picture)), file, false);
    });
}

}  // namespace scene
