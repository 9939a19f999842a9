#include "scene/core/SceneMgr.h"

#include "engine/core/Events.h"
#include "engine/scene/World.h"
#include "records/SceneInfoCnvrtObj.h"
#include "scene/core/UndoRedoMgr.h"
#include "util/Util.h"

using engine::Events;
using records::MeshInfo, records::SceneInfoCnvrtObj;

namespace scene {

void SceneMgr::Init(const data::TScene& scene, std::vector<ReviseMesh*> surfaces) {
    _scene = scene;
    SceneMeshList.assign(surfaces.begin(), surfaces.end());
    for (ReviseMesh* surface : surfaces) surface->SaveMaterialTexture();
}

void SceneMgr::Clear() {
    _operateSystem.SetState(OperateType::None);
    UndoRedoMgr::Instance().Clear();
    SceneMeshList.clear();
    for (const auto& pattern : _hpList) {
        if (pattern) engine::Destroy(pattern->Carrier());
    }
    _hpList.clear();
    _tempCustomizeProductList.clear();
    textures.ClearCacheTexture();
    _isSceneSplited = replaceStone = false;
}

bool SceneMgr::CanExchangeFurniture(const data::TScene& scene) {
    return (scene.type_id == 1 || scene.type_id == 2) && util::Util::HasFurEffect(scene.id);
}

std::vector<ReviseMesh*> SceneMgr::Surfaces() const {
    std::vector<ReviseMesh*> surfaces;
    for (const auto& surface : SceneMeshList) {
        if (surface) surfaces.push_back(surface);
    }
    return surfaces;
}

std::vector<ReviseMesh*> SceneMgr::Borders() const {
    std::vector<ReviseMesh*> borders = Surfaces();
    std::erase_if(borders, [](const ReviseMesh* surface) { return !surface->CheckName(ModelNamingRules::LineTypes); });
    return borders;
}

void SceneMgr::Select(ReviseMesh* piece, bool onCheck) {
    if (!piece || !engine::ComponentAbove<HpBase>(piece->GetNode())) Instance().DropSelectedHp();
    Events::Broadcast("HP SELECTED", piece, onCheck);
}

void SceneMgr::AddTempCustomizeProduct(const data::TCustomizeProduct& product) {
    const auto isSame = [&](const data::TCustomizeProduct& other) { return other.id == product.id; };
    if (std::none_of(_tempCustomizeProductList.begin(), _tempCustomizeProductList.end(), isSame))
        _tempCustomizeProductList.push_back(product);
}

void SceneMgr::SplitFlicker(bool on, bool continuous) const {
    for (ReviseMesh* surface : Surfaces()) {
        if (surface->InGroup()) surface->Flicker(on, continuous);
    }
}

void SceneMgr::DropSelectedHp() {
    if (_selectedHp) _selectedHp->_isSelected = false;
    _selectedHp = nullptr;
}

QString SceneMgr::GetSceneInfo() const {
    SceneInfoCnvrtObj design;
    for (const ReviseMesh* surface : Surfaces()) design.list.push_back(surface->CurrMeshInfo());
    for (const auto& pattern : _hpList) {
        if (pattern) design.hpList.push_back(pattern->HPInfo());
    }
    return engine::WriteJson(design);
}

bool SceneMgr::RevertScene(const QString& sceneInfo) {
    const auto design = engine::ParseJson<SceneInfoCnvrtObj>(sceneInfo);
    if (!design) return false;
    for (ReviseMesh* surface : Surfaces()) {
        const auto info = std::find_if(design->list.begin(), design->list.end(),
                                       [&](const MeshInfo& info) { return info.fullName == surface->FullName(); });
        if (info != design->list.end()) surface->Revert(*info);
    }
    for (const records::HpInfo& info : design->hpList) {
        if (HpBase* pattern = HpBase::GenerateHpByInfo(info)) _hpList.push_back(pattern);
    }
    return true;
}

}  // namespace scene
