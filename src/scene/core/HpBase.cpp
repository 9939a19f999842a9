#include "scene/core/HpBase.h"

#include "engine/scene/World.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"

using records::ApplyBoard, records::HpData, records::HpInfo, records::SchemeType;

namespace scene {

namespace {

constexpr float kBefore = 0.02f;  // metres from a surface to the pattern on it

SceneMgr& Manager() {
    return SceneMgr::Instance();
}

// Upright on walls; on floors its upper edge lies to the north.
QVector3D Angle(QVector3D normal) {
    const bool isLevel = std::abs(normal.y()) > 0.99f;
    return QQuaternion::fromDirection(normal, isLevel ? QVector3D(0, 0, 1) : QVector3D(0, 1, 0)).toEulerAngles();
}

}  // namespace

std::map<records::HpType, HpBase::Maker>& HpBase::Kinds() {
    static std::map<records::HpType, Maker> kinds;
    return kinds;
}

HpBase* HpBase::GenerateHpByInfo(const HpInfo& info) {
    const auto kind = info.hpData ? Kinds().find(info.hpData->type) : Kinds().end();
    if (kind == Kinds().end()) return nullptr;
    auto node = new Node(info.hpData->guid, engine::World::Instance().ActiveScene());
    node->SetPosition(info.position);
    node->SetRotation(QQuaternion::fromEulerAngles(info.angle));
    return kind->second(node, info);
}

HpBase* HpBase::Place(const HpInfo& info) {
    HpBase* pattern = GenerateHpByInfo(info);
    if (!pattern) return nullptr;
    Manager()._hpList.push_back(pattern);
    Manager()._operateSystem.Change2Selected(pattern, pattern->Centre());
    return pattern;
}

void HpBase::Delete() {
    std::erase(Manager()._hpList, this);
    if (Manager().SelectedHp() == this) {
        SceneMgr::Select(nullptr);
        Manager()._operateSystem.SetState(OperateType::None);
    }
    engine::Destroy(Carrier());
}

void HpBase::Clone() {
    const auto node = static_cast<const Node*>(Carrier());
    HpInfo copy = HPInfo();
    copy.hpData = std::make_shared<HpData>(_data->Clone());
    copy.position += node->Forward() * 0.005f + node->Right() * 0.2f + node->Up() * 0.1f;
    Place(copy);
}

void HpBase::Change2Single(ReviseMesh& surface) {
    HpInfo slab;
    const ApplyBoard board = surface.Board().Copy();
    slab.hpData = std::make_shared<HpData>();
    slab.hpData->boardType = board._boardType;
    slab.hpData->width = board.width > 0 ? float(board.width) : 2000;
    slab.hpData->height = board.height > 0 ? float(board.height) : 2000;
    slab.hpData->schemeType = SchemeType::StretchAll;
    slab.dict[QStringLiteral("Center")].board = board;
    const auto [point, normal] = surface._emerge;
    slab.position = point + normal * kBefore;
    slab.angle = Angle(normal);
    surface.RevertLast();
    Place(slab);
}

}  // namespace scene
