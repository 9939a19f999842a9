#include "scene/commands/SceneSavedOpenCmd.h"

#include "data/SqlMgr.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"

namespace scene {

void SceneSavedOpenCmd::Execute() {
    const auto listed = Arg<data::SceneSaved>();
    if (listed._is_down != 1) return;
    const auto design = data::SqlMgr::Instance().GetSavedCaseById(listed.id);
    if (design && !SceneMgr::Instance().RevertScene(design->sceneInfo))
        ui::TipsBox::CreatTipbox(QStringLiteral("方案数据已损坏，场景保持原样"), QStringLiteral("方案打开失败"));
}

}  // namespace scene
