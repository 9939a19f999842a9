#include "scene/commands/SceneSavedOpenCmd.h"

#include "data/SqlMgr.h"
#include "scene/commands/CameraEffects.h"
#include "scene/commands/DesignRow.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "ui/TipsBox.h"
#include "ui/WaitingMask.h"
#include "util/Util.h"

namespace scene {

engine::Task SceneSavedOpenCmd::Run() {
    const auto listed = Arg<data::SceneSaved>();
    if (listed._is_down != 1) co_return;
    const auto design = data::SqlMgr::Instance().GetSavedCaseById(listed.id);
    if (!design) co_return;
    const auto laid = SceneMgr::Instance().RevertScene(design->sceneInfo);
    if (!laid)
        co_return void(
            ui::TipsBox::CreatTipbox(QStringLiteral("方案数据已损坏，场景保持原样"), QStringLiteral("方案打开失败")));
    if (laid->border != 0) CameraEffects::Instance().SwitchLineTypes(laid->border);
    SceneMgr::Instance().designName = design->name;
    UndoRedoMgr::Instance().SetSaved();
    if (laid->lens != 0) {  // until then, the user would share or save the design through the first lens
        const models::ViewLock lock;
        QQuickItem* mask = ui::CoverIfLong(this, QStringLiteral("正在打开方案…"));
        co_await CameraEffects::Instance().SwitchLens(laid->lens);
        engine::Destroy(mask);
    }

    const QStringList pictures = FilesOf(*design, util::Util::SceneSavedPath());
    if (design->pic.isEmpty() || AreThere(pictures)) co_return;
    Cover(QStringLiteral("正在生成效果图…"));
    co_await Settle(this);
    co_await TakeDesign(pictures, !design->_rotation.isEmpty());
    Uncover();
}

}  // namespace scene
