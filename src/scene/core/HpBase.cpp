#include "scene/core/HpBase.h"

#include "data/SqlMgr.h"
#include "engine/scene/World.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/Standing.h"
#include "scene/core/UndoRedoMgr.h"
#include "util/AnalyticsMgr.h"

using records::ApplyBoard, records::HpData, records::HpInfo, records::SchemeType;
using util::AnalyticsMgr;

namespace scene {

namespace {

const QString kReports = QStringLiteral("场景内水刀功能");

SceneMgr& Manager() {
    return SceneMgr::Instance();
}

// A pattern that came or went. One that is out goes for good with the last step that could bring it back.
class PresenceCmd : public ICmd {
 public:
    explicit PresenceCmd(HpBase* pattern) : _pattern(pattern), _present(pattern->IsPresent()) {}
    ~PresenceCmd() override {
        if (_pattern && !_pattern->IsPresent()) engine::Destroy(_pattern->Carrier());
    }
    void UnDo() override {
        if (_pattern) _pattern->SetPresent(!_present);
    }
    void ReDo() override {
        if (_pattern) _pattern->SetPresent(_present);
    }
    bool IsValid() override { return _pattern; }

 private:
    QPointer<HpBase> _pattern;
    bool _present;
};

bool TakesStone(const Node* node) {
    const auto surface = engine::GetComponent<ReviseMesh>(node);
    return surface && !surface->IsPiece();
}

// How far the wall goes on that way from there, up to so many metres.
float Beyond(const ReviseMesh::Emerge& place, QVector3D way, float most) {
    constexpr float before = 0.01f, level = 0.002f;
    const auto isWall = [&](float reach) {
        const auto hit =
            engine::Raycast({place.point + place.normal * before + way * reach, -place.normal}, {.accept = TakesStone});
        return hit && hit->distance < before + level;
    };
    float reach = 0;
    for (float step = 0.02f; step > 0.0001f; step /= 2) {
        while (reach < most && isWall(reach + step)) reach += step;
    }
    return reach;
}

// A slab keeps its size: what the wall has no room for is cut off, as much on both sides.
void Cut(HpInfo& slab, QVector2D size) {
    HpData& data = *slab.hpData;
    const QVector2D off = QVector2D(data.width, data.height) - size;
    data.width = size.x();
    data.height = size.y();
    data.schemeType = SchemeType::Tiling;
    const auto centre = slab.dict.find(QStringLiteral("Center"));
    if (centre == slab.dict.end()) return;
    centre->board._schemeType = data.schemeType;
    centre->boardDisplacement = QVector3D(off / 2000);
}

}  // namespace

// On a wall it does not stand out over the edge: only what has bands or a drawing of its own may be too large.
void StandOn(const ReviseMesh::Emerge& place, HpInfo& pattern) {
    const bool isLevel = std::abs(place.normal.y()) > 0.99f;
    const QVector3D up = isLevel ? QVector3D(0, 0, 1) : QVector3D(0, 1, 0);
    pattern.position = place.point + place.normal * kBefore;
    pattern.angle = QQuaternion::fromDirection(place.normal, up).toEulerAngles();
    if (isLevel || !pattern.hpData) return;
    // Another pattern may lie there already.
    const auto wall = engine::Raycast({place.point + place.normal * 0.01f, -place.normal}, {.accept = TakesStone});
    if (!wall) return;
    const QVector3D ways[] = {QVector3D::crossProduct(up, place.normal), up};
    const QVector2D whole(pattern.hpData->width, pattern.hpData->height);
    QVector2D size = whole;
    for (const int i : {0, 1}) {
        const float before = Beyond({wall->point, place.normal}, -ways[i], whole[i] / 1000),
                    after = Beyond({wall->point, place.normal}, ways[i], whole[i] / 1000),
                    room = std::round((before + after) * 1000);
        if (pattern.hpData->type == records::HpType::Single) size[i] = std::min(size[i], room);
        const float half = size[i] / 2000;
        if (size[i] <= room)
            pattern.position += ways[i] * (std::max(0.0f, half - before) - std::max(0.0f, half - after));
    }
    if (size != whole) Cut(pattern, size);
}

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

void HpBase::Turn(float degrees) {
    auto node = static_cast<Node*>(Carrier());
    node->SetLocalRotation(node->LocalRotation() * QQuaternion::fromAxisAndAngle(0, 0, 1, degrees));
}

void HpBase::SetPresent(bool present) {
    if (present == IsPresent()) return;
    if (!present && Manager().SelectedHp() == this) SceneMgr::Select(nullptr);
    auto& patterns = Manager()._hpList;
    present ? patterns.push_back(this) : void(std::erase(patterns, this));
    static_cast<Node*>(Carrier())->SetActive(present);
}

bool HpBase::IsPresent() const {
    const auto& patterns = Manager()._hpList;
    return std::find(patterns.begin(), patterns.end(), this) != patterns.end();
}

void HpBase::Put() {
    {
        const UndoRedoMgr::Step step;
        SetPresent(true);
        UndoRedoMgr::Instance().PutCommand(std::make_shared<PresenceCmd>(this));
        ToppingHp();
    }
    Manager()._operateSystem.Change2Selected(this, Centre());
}

void HpBase::Delete() {
    SetPresent(false);
    UndoRedoMgr::Instance().PutCommand(std::make_shared<PresenceCmd>(this));
    AnalyticsMgr::TrackEventWithHpParas(kReports, "应用水刀后删除", _data->processId, _data->caseId,
                                        data::SqlMgr::Instance().Find<data::TPaveCase>(_data->caseId));
}

void HpBase::Clone() {
    const auto node = static_cast<const Node*>(Carrier());
    HpInfo copy = HPInfo();
    copy.hpData = std::make_shared<HpData>(_data->Clone());
    copy.position += node->Right() * 0.2f + node->Up() * 0.1f;
    if (HpBase* pattern = GenerateHpByInfo(copy)) pattern->Put();
    AnalyticsMgr::TrackEventWithLabel(kReports, "应用水刀拼花后使用复制");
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
    StandOn(surface._emerge, slab);
    const UndoRedoMgr::Step step;
    surface.TakeOff();
    if (HpBase* pattern = GenerateHpByInfo(slab)) pattern->Put();
}

}  // namespace scene
