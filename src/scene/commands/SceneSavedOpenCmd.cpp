#include "scene/commands/SceneSavedOpenCmd.h"

#include "data/SqlMgr.h"
#include "scene/commands/CameraEffects.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"

namespace scene {

void SceneSavedOpenCmd::Execute() {
    const auto listed = Arg<data::SceneSaved>();
    if (listed._is_down != 1) return;
    const auto design = data::SqlMgr::Instance().GetSavedCaseById(listed.id);
    if (!design) return;
    const auto laid = SceneMgr::Instance().RevertScene(design->sceneInfo);
    if (!laid) return void(ui::TipsBox::CreatTipbox(QStringLiteral("方案数据已损坏，场景保持原样"), QStringLiteral("方案打开失败")));
    if (laid->border != 0) CameraEffects::Instance().SwitchLineTypes(laid->border);
    if (laid->lens != 0) CameraEffects::Instance().SwitchLens(laid->lens);
    SceneMgr::Instance().designName = design->name;
}

}  // namespace scene
