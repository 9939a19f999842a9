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

// Keeps notes on the device about the user's actions and their times, and the scene and the stone that were chosen for
// it.
struct VornOperateManager {
    static inline std::optional<data::TScene> HouseScene;
    static inline std::optional<data::TProduct> SelectProduct;

    static void SaveAddUp(AddUpType type, const QJsonValue& para = {});
    static void SaveLocalAccount(const QString& name);  // deletes the notes if this is another account
    // Notes that the user has entered this scene or, without one, the last one again.
    static void EnterLeanrScene(const std::optional<data::TScene>& scene = {});
    // Gives the loaded scene's node the id of that scene as its name, and moves it to the origin.
    static void DoFinish(engine::Node* room);
    static void Ping();  // tells the server that the device is there
    // The fields of a signed form, with one field of the caller's. They contain the session: send them only to
    // addresses that util::MayCarrySession allows.
    static std::vector<std::pair<QString, QString>> GetPostForm(const QString& field, const QString& value);
};

}  // namespace house
