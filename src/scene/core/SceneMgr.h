#pragma once
#include <QQuickItem>

#include "data/SceneRows.h"
#include "data/UserRows.h"
#include "engine/core/Events.h"
#include "engine/core/Singleton.h"
#include "engine/scene/Ray.h"
#include "engine/scene/World.h"
#include "records/ProductProcessType.h"
#include "records/SceneInfoCnvrtObj.h"
#include "records/SceneProduct.h"
#include "scene/core/BoardTextures.h"
#include "scene/core/HpBase.h"
#include "scene/core/OperateSystem.h"
#include "util/AppConst.h"

namespace scene {

// Sent when the tools work on another surface or pattern piece (null for none), and again when something else was laid
// there. The flag is true when a stone has just been laid there.
inline constexpr engine::Event<ReviseMesh*, bool> HpSelected{"HP SELECTED"};
inline constexpr engine::Event<> HpCreateSelect{"HP CREATE SELECT"};  // a new pattern is selected
// A finger has resized the pattern: width, height.
inline constexpr engine::Event<float, float> HpRefreshSize{"HP REFRESH SIZE"};
// Whether a single slab can be made of the stone that was laid.
inline constexpr engine::Event<bool> ActiveSingle{"ACTIVE SINGLE"};
inline constexpr engine::Event<bool> SplitCompose{"split compose"};  // true: the surfaces of groups are split
inline constexpr engine::Event<> ToolChanged{"tool changed"};        // another tool is in use, or none
inline constexpr engine::Event<records::ProductProcessType> ProcessOver{"process over"};  // a tool's own page was left
inline constexpr engine::Event<bool> PaveListOpen{"pave list open"};  // whether the page of schemes covers the room

// The open room: its surfaces, the stone on them, and the tool in use. This object outlives every room.
class SceneMgr : public QObject {
    Q_OBJECT
 public:
    static SceneMgr& Instance() { return engine::Single<SceneMgr>(); }

    // Work on a room begins when it is loaded and its surfaces are known, and ends when it is left (AppConst::InScene).
    // A drawn house has no row, and adds its surfaces as they are built.
    void Init(const data::TScene& scene, const std::vector<ReviseMesh*>& surfaces);
    void Add(ReviseMesh* surface);
    void Clear();
    const data::TScene& Scene() const { return _scene; }  // also after the room was left
    bool IsExteriorWall() const { return util::AppConst::InScene && _scene.HasFunction(22); }
    bool IsFurniture() const { return util::AppConst::InScene && _scene.IsFurniture(); }
    // Whether the open room does not take this kind: works of art are not for furniture.
    bool Refuses(records::BoardType kind) const;
    // Also refuses a painting that was cut, although it has another kind.
    bool Refuses(const records::SceneProduct& product) const;
    // Whether the room's furniture can be shown or taken away.
    static bool CanExchangeFurniture(const data::TScene& scene);

    std::vector<ReviseMesh*> Surfaces() const;          // in the order of the room
    std::vector<ReviseMesh*> Borders() const;           // the lines round its floor; one of them shows
    void SplitFlicker(bool on, bool continuous) const;  // makes the surfaces that belong to groups blink

    // Chooses the surface that the tools work on. `isLaid`: a stone has just been laid there.
    static void Select(ReviseMesh* piece, bool isLaid = false);
    ReviseMesh* Selected() const { return _selected; }
    HpBase* SelectedHp() const { return _selectedHp; }
    void RefreshSelectedHp(HpBase* pattern);  // also selects a pattern without pieces yet

    // The part of the room that lies under this place of the screen.
    static std::optional<engine::Hit> Touched(QVector2D screen);
    // Drops a product on whatever lies under this place of the screen. Returns whether something took it.
    bool RaycastChangeProduct(const records::SceneProduct& product, QVector2D screen);
    // Enters the function that is called when a product of this kind is dropped on a surface, at its `_emerge`; it
    // returns whether the surface took the product. Without such a function, products are laid like boards.
    using Drop = std::function<bool(ReviseMesh& surface, const records::SceneProduct& product)>;
    static Drop AddDrop(records::BoardType type, Drop drop) { return std::exchange(Drops()[type], std::move(drop)); }
    // Lays a product on the surface. `also` is called within the same step of undo.
    bool LayBoard(ReviseMesh& surface, const records::SceneProduct& product, const std::function<void()>& also = {});
    void SetApplySceneProduct(OperateType type, const records::SceneProduct& product);  // the product waits for a tap
    void ClickApplyTileProduct(const engine::PointerEvent& event) {
        RaycastChangeProduct(_sceneProduct, event.position);
    }
    // Changes the scheme of the surface and of all that change together with it.
    void ChangeSchemeType(ReviseMesh* surface, records::SchemeType scheme, int pavingStyle = 0);
    // The style in which plain slabs are turned and matched on a main wall: the room's, or else the one in the
    // surface's name. 0 for other surfaces, and for products that a tool has made: they are laid as the tool has shown
    // them.
    int PavingStyle(const ReviseMesh& surface, records::BoardType kind = records::BoardType::DEFAULT) const;

    // GetDesign returns the whole design, GetSceneInfo the same as text. RevertScene lays it onto a fresh copy of the
    // same room; if the text is no design, it returns nothing and changes nothing. The caller gives the design's border
    // and lens to CameraEffects.
    records::SceneInfoCnvrtObj GetDesign() const;
    QString GetSceneInfo() const { return engine::WriteJson(GetDesign()); }
    std::optional<records::SceneInfoCnvrtObj> RevertScene(const QString& sceneInfo);
    QString designName;  // name of the saved design that is open; empty for the room as it came
    QString OfferedName(const QString& first) const { return designName.isEmpty() ? first : designName; }

    // Makes all stone of the room matte, or polished.
    void SetMatte(bool matte);
    bool IsMatte() const { return _isMatte; }
    Q_SIGNAL void finishChanged();

    // The loading of the room while it goes on, and the file that the room came from
    std::shared_ptr<engine::SceneLoad> _loadingAsync;
    engine::BundlePtr SceneAssetBundle;
    QPointer<QQuickItem> screen;  // the item that shows the room
    int lens = 0;                 // number of the camera that shows the room, if it has several

    std::vector<QPointer<HpBase>> _hpList;  // the floor patterns
    bool IsQuiet() const;                   // whether all pictures and patterns have been loaded

    OperateSystem _operateSystem;
    BoardTextures textures;
    bool _isSceneSplited = false;  // whether each surface of a group changes alone

 private:
    template <class T>
    friend T& engine::Single();
    SceneMgr() = default;
    static std::map<records::BoardType, Drop>& Drops();
    records::ApplyBoard BoardFor(const ReviseMesh& surface, const records::SceneProduct& product) const;

    data::TScene _scene;
    bool _isMatte = false;
    std::vector<QPointer<ReviseMesh>> SceneMeshList;
    records::SceneProduct _sceneProduct;
    QPointer<ReviseMesh> _selected;
    QPointer<HpBase> _selectedHp;
};

}  // namespace scene
