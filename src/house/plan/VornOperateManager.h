#pragma once
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "engine/scene/Node.h"

namespace house {

enum class AddUpType {
    HP = 1,
    EnterScene,
    SceneSave,
    ProductCut,
    TypeSetting,
    ProductUse,
    BgPairFlowers,
    MagicCube,
    Mosaic,
    WaveLine
};

// Notes on the device of what its user did, and when; and the scene and the stone that were chosen for it.
struct VornOperateManager {
    static inline std::optional<data::TScene> HouseScene;
    static inline std::optional<data::TProduct> SelectProduct;

    static void SaveAddUp(AddUpType type, const QJsonValue& para = {});
    static void SaveLocalAccount(const QString& name);                           // another account begins with no notes
    static void EnterLeanrScene(const std::optional<data::TScene>& scene = {});  // without one, the last one again
    static void DoFinish(engine::Node* room);                                    // that scene's, which has been loaded
    static void Ping();  // tells the server that the device is there
    // A signed form with one field of the caller's. It carries the session: only for where util::MayCarrySession allows
    // it.
    static std::vector<std::pair<QString, QString>> GetPostForm(const QString& field, const QString& value);
};

}  // namespace house
