#pragma once
#include <QQuickItem>

#include "data/SceneRows.h"
#include "data/UserRows.h"
#include "engine/core/Singleton.h"
#include "engine/scene/Ray.h"
#include "engine/scene/World.h"
#include "records/SceneProduct.h"
#include "scene/core/BoardTextures.h"
#include "scene/core/HpBase.h"
#include "scene/core/OperateSystem.h"

namespace scene {

// The room that is open: its surfaces, what is laid on them, the tool in use. It outlives every room.
//
// On the event bus:
//     "HP SELECTED"       ReviseMesh*, bool: the surface or pattern piece that the tools work on now; null for none.
//                         With true a second time takes the selection back.
//     "ACTIVE SINGLE"     bool: a single slab can be made of what was laid
class SceneMgr : public QObject {
    Q_OBJECT
 public:
    static SceneMgr& Instance() { return engine::Single<SceneMgr>(); }

    // Work on a room begins when it is loaded and its surfaces are known, and ends when it is left.
    void Init(const data::TScene& scene, std::vector<ReviseMesh*> surfaces);
    void Clear();
    const data::TScene& Scene() const { return _scene; }
    bool IsExteriorWall() const { return _scene.function_id.contains(u"22"); }
    bool IsFurniture() const { return _scene.function_id.contains(u"31"); }
    // Its furniture can be shown or taken away.
    static bool CanExchangeFurniture(const data::TScene& scene);

    std::vector<ReviseMesh*> Surfaces() const;  // in the order of the room
    std::vector<ReviseMesh*> Borders() const;   // the lines round its floor; one of them shows
    static void Select(ReviseMesh* piece, bool onCheck = true);
    void SplitFlicker(bool on, bool continuous) const;  // shows what belongs to groups

    // What of the room lies under that place of the screen.
    static std::optional<engine::Hit> Touched(QVector2D screen);
    // A product falls on what lies under that place of the screen. Each returns whether something took it.
    bool RaycastChangeProduct(const records::SceneProduct& product, QVector2D screen);
    void SetApplySceneProduct(OperateType type, const records::SceneProduct& product);  // it waits for a tap
    void ClickApplyTileProduct(const engine::PointerEvent& event) { RaycastChangeProduct(_sceneProduct, event.position); }
    // Of all surfaces that change together.
    void ChangeSchemeType(ReviseMesh* surface, records::SchemeType scheme, int pavingStyle = 0);
    // How the middle of a wall is laid: as the room wants it, else by the name of the surface; 0 for none.
    int PavingStyle(const ReviseMesh& surface) const;

    // The whole design as text, and back onto a fresh copy of the same room. False when the text is none; then nothing
    // has changed.
    QString GetSceneInfo() const;
    bool RevertScene(const QString& sceneInfo);

    // On its way in, and what it came from
    std::shared_ptr<engine::SceneLoad> _loadingAsync;
    engine::BundlePtr SceneAssetBundle;
    QPointer<QQuickItem> screen;  // on which it shows

    // Products that were made for this room while it is open, each once
    void AddTempCustomizeProduct(const data::TCustomizeProduct& product);
    std::vector<data::TCustomizeProduct> _tempCustomizeProductList;

    // Floor patterns
    void SelectHp(HpBase* pattern) { _selectedHp = pattern; }
    HpBase* SelectedHp() const { return _selectedHp; }
    void DropSelectedHp();
    std::vector<QPointer<HpBase>> _hpList;

    OperateSystem _operateSystem;
    BoardTextures textures;
    bool _isSceneSplited = false;  // each surface of a group changes alone
    bool replaceStone = false;     // a stone has just fallen on a surface

    // The page of a piece of furniture waits for a picture of the room; only rooms of that brand have such pages.
    bool FurnitureHot = false;
    int FurtionEnterprisedId = 15;

 private:
    template <class T>
    friend T& engine::Single();
    SceneMgr() = default;
    bool LayBoard(ReviseMesh& surface, const records::SceneProduct& product);
    records::ApplyBoard BoardFor(const ReviseMesh& surface, const records::SceneProduct& product) const;

    data::TScene _scene;
    std::vector<QPointer<ReviseMesh>> SceneMeshList;
    records::SceneProduct _sceneProduct;
    QPointer<HpBase> _selectedHp;
};

}  // namespace scene
