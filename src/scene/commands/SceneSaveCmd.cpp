#include "scene/commands/SceneSaveCmd.h"

#include "data/SqlMgr.h"
#include "scene/commands/DesignRow.h"
#include "scene/core/SceneMgr.h"
#include "util/Util.h"

using engine::Task;

namespace scene {

Task SceneSaveCmd::Run(QString name) {
    const SceneMgr& manager = SceneMgr::Instance();
    const data::TScene& scene = manager.Scene();
    if (scene.type_id < 1 || scene.type_id > 3) co_return;
    _design = DesignOf<data::TSceneSavedCase>(scene, name);
    _design.sceneInfo = manager.GetSceneInfo();
    NamePictures(_design);
    // The work is safe before its pictures are taken, and nobody changes it meanwhile: they show what was saved.
    if (!SaveRow())
        co_return co_await Tell(QStringLiteral("请检查设备的存储空间后重新保存"), QStringLiteral("方案保存失败"));
    Cover(QStringLiteral("正在保存…"));
    co_await Settle();
    co_await TakeDesign(FilesOf(_design, util::Util::SceneSavedPath()), !_design._rotation.isEmpty());
    Uncover();

    if (!_hasPictures)
        co_await Tell(QStringLiteral("但效果图未能全部保存。\n继续设计请到“已保存”栏目查看"),
                      QStringLiteral("方案保存成功"));
    else
        co_await Tell(QStringLiteral("继续设计请到“已保存”栏目查看"), QStringLiteral("方案保存成功"));
}

bool SceneSaveCmd::SaveRow() const {
    try {
        data::SqlMgr::Instance().InsertOrReplace(_design);
        return true;
    } catch (const data::SqlError& error) {
        engine::LogError(QStringLiteral("design not saved: %1").arg(QString::fromUtf8(error.what())));
        return false;
    }
}

}  // namespace scene
