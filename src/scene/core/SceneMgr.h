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

// The surface or pattern piece that the tools work on now, null for none; again when something else was laid there,
// with true when a stone has just come there.
inline constexpr engine::Event<ReviseMesh*, bool> HpSelected{"HP SELECTED"};
inline constexpr engine::Event<> HpCreateSelect{"HP CREATE SELECT"};            // a new pattern is selected
inline constexpr engine::Event<float, float> HpRefreshSize{"HP REFRESH SIZE"};  // by a finger: width, height
inline constexpr engine::Event<bool> ActiveSingle{"ACTIVE SINGLE"};             // one can be made of what was laid
inline constexpr engine::Event<bool> SplitCompose{"split compose"};             // true: surfaces go on being split
inline constexpr engine::Event<> ToolChanged{"tool changed"};                   // another one is in hand, or none
inline constexpr engine::Event<records::ProductProcessType> ProcessOver{"process over"};  // a tool's own page was left
inline constexpr engine::Event<bool> PaveListOpen{"pave list open"};  // the page of schemes covers the room

// The room that is open: its surfaces, what is laid on them, the tool in use. It outlives every room.
class SceneMgr : public QObject {
    Q_OBJECT
 public:
    static SceneMgr& Instance() { return engine::Single<SceneMgr>(); }

    // Work on a room begins when it is loaded and its surfaces are known, and ends when it is left (AppConst::InScene).
    // A drawn house has no row, and adds its surfaces as they are built.
    void Init(const data::TScene& scene, const std::vector<ReviseMesh*>& surfaces);
    void Add(ReviseMesh* surface);
    void Clear();
    const data::TScene& Scene() const { return _scene; }  // also after it was left
    bool IsExteriorWall() const { return util::AppConst::InScene && _scene.HasFunction(22); }
    bool IsFurniture() const { return util::AppConst::InScene && _scene.IsFurniture(); }
    // Works of art are not for furniture.
    bool Refuses(records::BoardType kind) const;
    bool Refuses(const records::SceneProduct& product) const;  // also a painting that was cut, which has another kind
    // Its furniture can be shown or taken away.
    static bool CanExchangeFurniture(const data::TScene& scene);

    std::vector<ReviseMesh*> Surfaces() const;          // in the order of the room
    std::vector<ReviseMesh*> Borders() const;           // the lines round its floor; one of them shows
    void SplitFlicker(bool on, bool continuous) const;  // shows what belongs to groups

    // What the tools work on. `isLaid`: a stone has just come there.
    static void Select(ReviseMesh* piece, bool isLaid = false);
    ReviseMesh* Selected() const { return _selected; }
    HpBase* SelectedHp() const { return _selectedHp; }
    void RefreshSelectedHp(HpBase* pattern);  // also one without pieces yet

    // What of the room lies under that place of the screen.
    static std::optional<engine::Hit> Touched(QVector2D screen);
    // A product falls on what lies under that place of the screen. Each returns whether something took it.
    bool RaycastChangeProduct(const records::SceneProduct& product, QVector2D screen);
    // What becomes of products of that kind on a surface, at its `_emerge`; kinds that nobody has entered are laid.
    using Drop = std::function<bool(ReviseMesh& surface, const records::SceneProduct& product)>;
    static Drop AddDrop(records::BoardType type, Drop drop) { return std::exchange(Drops()[type], std::move(drop)); }
    // `also` is part of the same step of undo.
    bool LayBoard(ReviseMesh& surface, const records::SceneProduct& product, const std::function<void()>& also = {});
    void SetApplySceneProduct(OperateType type, const records::SceneProduct& product);  // it waits for a tap
    void ClickApplyTileProduct(const engine::PointerEvent& event) {
        RaycastChangeProduct(_sceneProduct, event.position);
    }
    // Of all surfaces that change together.
    void ChangeSchemeType(ReviseMesh* surface, records::SchemeType scheme, int pavingStyle = 0);
    // How plain slabs are turned and matched on a main wall: as the room wants it, else by the name of the surface; 0
    // for none. What a tool has made lies as it has shown it.
    int PavingStyle(const ReviseMesh& surface, records::BoardType kind = records::BoardType::DEFAULT) const;

    // The whole design, also as text, and back onto a fresh copy of the same room. None when the text is none; then
    // nothing has changed. Its border and its lens are those of CameraEffects.
    records::SceneInfoCnvrtObj GetDesign() const;
    QString GetSceneInfo() const { return engine::WriteJson(GetDesign()); }
    std::optional<records::SceneInfoCnvrtObj> RevertScene(const QString& sceneInfo);
    QString designName;  // of the saved design that is open; none for the room as it came
    QString OfferedName(const QString& first) const { return designName.isEmpty() ? first : designName; }

    // All stone of the room is matte, or polished.
    void SetMatte(bool matte);
    bool IsMatte() const { return _isMatte; }
    Q_SIGNAL void finishChanged();

    // The loading of the room while it goes on, and the file that the room came from
    std::shared_ptr<engine::SceneLoad> _loadingAsync;
    engine::BundlePtr SceneAssetBundle;
    QPointer<QQuickItem> screen;  // the item that shows the room
    int lens = 0;                 // which of its cameras shows the room, if it has several

    std::vector<QPointer<HpBase>> _hpList;  // the floor patterns
    bool IsQuiet() const;                   // all pictures and patterns have been loaded

    OperateSystem _operateSystem;
    BoardTextures textures;
    bool _isSceneSplited = false;  // each surface of a group changes alone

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
