/*
 * Keeps the state of the open room: its surfaces, its floor patterns, the selection and the
 * finish. Init and Add fill the list of surfaces, Select and RefreshSelectedHp set the chosen
 * surface and pattern together and then broadcast HpSelected, and GetDesign and RevertScene turn
 * the room into a record and back. Surfaces and patterns are held by QPointer, so an entry turns
 * null when its object is destroyed, and readers have to skip it.
 */
#include "scene/core/SceneMgr.h"

#include "scene/core/UndoRedoMgr.h"
#include "util/Util.h"

using engine::Events;
using records::MeshInfo, records::SceneInfoCnvrtObj;

namespace scene {

namespace {

// A tap beside all surfaces ends the selection.
class Beside : public engine::PointerTarget {
    Q_OBJECT
 public:
    using PointerTarget::PointerTarget;

 private:
    void OnPointerClick(const engine::PointerEvent&) override { SceneMgr::Select(nullptr); }
};

}  // namespace

// Empties only the list of surfaces. Patterns, selection and undo steps of the room before are
// dropped by Clear, which therefore has to come first.
void SceneMgr::Init(const data::TScene& scene, const std::vector<ReviseMesh*>& surfaces) {
    _scene = scene;
    util::AppConst::InScene = true;
    SceneMeshList.clear();
    for (ReviseMesh* surface : surfaces) Add(surface);
}

void SceneMgr::Add(ReviseMesh* surface) {
    std::erase(SceneMeshList, nullptr);
    SceneMeshList.push_back(surface);
    surface->SaveMaterialTexture();
    engine::AddComponent<Beside>(surface->GetNode()->GetScene());
}

// The selection ends first, so that listeners of HpSelected can let go while surfaces and patterns
// still exist. _scene is kept on purpose, since Scene() may be asked after the room was left.
void SceneMgr::Clear() {
    Select(nullptr);
    _operateSystem.SetState(OperateType::None);
    UndoRedoMgr::Instance().Clear();
    SceneMeshList.clear();
    for (const auto& pattern : _hpList) {
        if (pattern) engine::Destroy(pattern->Carrier());
    }
    _hpList.clear();
    textures.ClearCacheTexture();
    designName.clear();
    _isSceneSplited = _isMatte = util::AppConst::InScene = false;
}

bool SceneMgr::CanExchangeFurniture(const data::TScene& scene) {
    const bool isInside = scene.type_id == data::TScene::Panorama || scene.type_id == data::TScene::SingleView;
    return isInside && util::Util::HasFurEffect(scene.id);
}

// These are plain pointers: use the list at once and do not store it, as nothing in it turns null
// when a surface is destroyed.
std::vector<ReviseMesh*> SceneMgr::Surfaces() const {
    std::vector<ReviseMesh*> surfaces;
    for (const auto& surface : SceneMeshList) {
        if (surface) surfaces.push_back(surface);
    }
    return surfaces;
}

// The position in this list is what GetDesign saves as the border, so a change to the filter or
// the order would shift the borders of saved designs.
std::vector<ReviseMesh*> SceneMgr::Borders() const {
    std::vector<ReviseMesh*> borders = Surfaces();
    std::erase_if(borders, [](const ReviseMesh* surface) { return !surface->CheckName(ModelNamingRules::LineTypes); });
    return borders;
}

// Both members are set before the broadcast, so a listener that asks Selected or SelectedHp gets
// the new state. Null, and a surface with no pattern above it, leave no pattern selected, and the
// tools for patterns are then quit.
void SceneMgr::Select(ReviseMesh* piece, bool isLaid) {
    SceneMgr& room = Instance();
    room._selected = piece;
    room._selectedHp = piece ? engine::ComponentAbove<HpBase>(piece->GetNode()) : nullptr;
    if (!room._selectedHp) room._operateSystem.QuitSelected();
    Events::Broadcast(HpSelected, piece, isLaid);
}

// A pattern without a centre piece is announced with a null surface, the same as when nothing is
// selected; listeners tell the two apart by SelectedHp.
void SceneMgr::RefreshSelectedHp(HpBase* pattern) {
    if (!pattern || pattern->Centre()) return Select(pattern ? pattern->Centre() : nullptr);
    _selected = nullptr;
    _selectedHp = pattern;
    Events::Broadcast(HpSelected, nullptr, false);
}

// A destroyed pattern counts as ready; otherwise its null entry would keep the room from ever
// being quiet.
bool SceneMgr::IsQuiet() const {
    return textures.IsQuiet() &&
           std::all_of(_hpList.begin(), _hpList.end(), [](const auto& p) { return !p || p->IsReady(); });
}

void SceneMgr::SplitFlicker(bool on, bool continuous) const {
    for (ReviseMesh* surface : Surfaces()) {
        if (surface->InGroup()) surface->Flicker(on, continuous);
    }
}

void SceneMgr::SetMatte(bool matte) {
    _isMatte = matte;
    for (ReviseMesh* surface : Surfaces()) surface->SetMattefaceTexture(!matte);
    Q_EMIT finishChanged();
}

SceneInfoCnvrtObj SceneMgr::GetDesign() const {
    SceneInfoCnvrtObj design;
    design.lens = lens;
    design.isMatte = _isMatte;
    const std::vector<ReviseMesh*> borders = Borders();
    // The first active border counts: with the third of four showing, 2 is saved. If none shows,
    // the record keeps its default.
    const auto shown =
        std::find_if(borders.begin(), borders.end(), [](const ReviseMesh* b) { return b->GetNode()->Active(); });
    if (shown != borders.end()) design.border = int(shown - borders.begin());
    for (const ReviseMesh* surface : Surfaces()) design.list.push_back(surface->CurrMeshInfo());
    for (const auto& pattern : _hpList) {
        if (pattern) design.hpList.push_back(pattern->HPInfo());
    }
    return design;
}

std::optional<SceneInfoCnvrtObj> SceneMgr::RevertScene(const QString& sceneInfo) {
    auto design = engine::ParseJson<SceneInfoCnvrtObj>(sceneInfo);
    if (!design) return {};
    if (design->isMatte != _isMatte) SetMatte(design->isMatte);
    // Gathers the commands below into one step of undo; if no surface was hidden, nothing is
    // added.
    const UndoRedoMgr::Step step;
    // Rooms of some makers have several surfaces of one name: each has a record, in their order.
    QHash<QString, const MeshInfo*> records;
    for (ReviseMesh* surface : Surfaces()) {
        // Refers to the entry of the hash that remembers the last record used for this name, and
        // the search goes on behind it. With records floor, wall, floor, the first surface named
        // floor takes record 0 and the second takes record 2. A third finds no more and uses
        // record 2 again.
        const MeshInfo*& info = records[surface->FullName()];
        const auto next = std::find_if(
            info ? std::next(design->list.begin(), info - design->list.data() + 1) : design->list.begin(),
            design->list.end(), [&](const MeshInfo& info) { return info.fullName == surface->FullName(); });
        if (next != design->list.end()) info = &*next;
        if (!info) continue;
        surface->Revert(*info);
        if (!info->_hide) continue;
        // A surface that is hidden in the design can be brought back, too: by undo.
        MeshInfo shown = *info;
        shown._hide = false;
        // BoardCmd takes the surface's present state as its later side, so it has to be made after
        // Revert: undo then shows the surface, and redo hides it again.
        UndoRedoMgr::Instance().PutCommand(std::make_shared<BoardCmd>(shown, surface));
    }
    for (const records::HpInfo& info : design->hpList) {
        if (HpBase* pattern = HpBase::GenerateHpByInfo(info)) _hpList.push_back(pattern);
    }
    return design;
}

}  // namespace scene

#include "SceneMgr.moc"
