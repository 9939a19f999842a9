#include "scene/commands/SceneSaveCmd.h"

#include "data/SqlMgr.h"
#include "models/AccountSignals.h"
#include "scene/commands/DesignRow.h"
#include "scene/core/KeepPictures.h"
#include "scene/core/Missing.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "ui/Saved.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"
#include "util/Util.h"

using engine::Task;

namespace scene {

Task SceneSaveCmd::Run() {
    const SceneMgr& manager = SceneMgr::Instance();
    const data::TScene& scene = manager.Scene();
    if (scene.type_id < data::TScene::Panorama || scene.type_id > data::TScene::Model) co_return;
    const auto unasked = Arg<models::WorkSaved>();
    if (unasked && !UndoRedoMgr::Instance().IsUnsaved()) co_return;
    if ((!unasked && !co_await MaySave()) || !util::AppConst::InScene) co_return;
    const QString name = unasked ? manager.OfferedName(scene.name) : Arg<QString>();
    auto design = DesignOf<data::TSceneSavedCase>(scene, name);
    records::SceneInfoCnvrtObj record = manager.GetDesign();
    // Stones of the catalogue can be downloaded again. A product of the user's own may be gone for good, and so may the
    // design that kept its pictures: so this design gets copies of them.
    const QString designs = util::Util::SceneSavedPath();
    const PictureCopies copies =
        KeepPictures(record, {util::Util::CustomizeProductPath(), designs}, designs + design.id + u'/');
    design.sceneInfo = engine::WriteJson(record);
    NamePictures(design);
    // The design is stored before its pictures are taken, so the work is safe. Nobody can change the room meanwhile, so
    // the pictures show what was saved.
    const bool isSaved = engine::Guard(this, "design", [&] { data::SqlMgr::Instance().InsertOrReplace(design); });
    if (unasked) *unasked = isSaved;
    if (!isSaved)  // told at once: the picture for the album, which the same tap has started, takes seconds
        co_return void(
            ui::TipsBox::CreatTipbox(QStringLiteral("请检查设备的存储空间后重新保存"), QStringLiteral("方案保存失败")));
    SceneMgr::Instance().designName = name;
    UndoRedoMgr::Instance().SetSaved();
    Cover(QStringLiteral("正在保存…"));
    const auto keeping = MakeCopies(copies);
    co_await Settle(this);
    co_await TakeDesign(FilesOf(design, designs), !design._rotation.isEmpty());
    const bool areKept = co_await keeping;
    Uncover();

    if (unasked) co_return;
    const QString lost = _hasPictures && areKept ? QString() : QStringLiteral("但效果图未能全部保存。\n");
    co_await Tell(lost + ui::SavedMessage(QStringLiteral("继续设计请到“已保存”栏目查看")),
                  QStringLiteral("方案保存成功"));
}

}  // namespace scene
