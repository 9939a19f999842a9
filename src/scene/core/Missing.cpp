#include "scene/core/Missing.h"

#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"

namespace scene {

namespace {

const QString kMissing = QStringLiteral("部分产品已被删除或下架，仍在材质库中的重新下载后即可恢复");

bool IsMissing(const records::MeshInfo& surface) {
    return surface.board.origin != records::BoardOrigin::DEFAULT && BoardTextures::FileOf(surface.board).isEmpty();
}

bool IsAnyMissing() {
    const SceneMgr& room = SceneMgr::Instance();
    const records::SceneInfoCnvrtObj design = room.GetDesign();
    return std::any_of(design.list.begin(), design.list.end(), IsMissing) ||
           std::any_of(design.hpList.begin(), design.hpList.end(),
                       [](const records::HpInfo& pattern) {
                           return std::any_of(pattern.dict.begin(), pattern.dict.end(), IsMissing);
                       }) ||
           std::any_of(room._hpList.begin(), room._hpList.end(),
                       [](const auto& pattern) { return pattern && !pattern->HasScheme(); });
}

}  // namespace

void TellMissing() {
    ui::TipsBox::CreatTipbox(kMissing);
}

engine::Async<bool> MaySave() {
    if (IsAnyMissing()) return ui::TipsBox::Ask(kMissing, QStringLiteral("仍要保存方案吗？"));
    const engine::Async<bool> answer;
    answer.Finish(true);
    return answer;
}

}  // namespace scene
