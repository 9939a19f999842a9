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

// The step in which a pattern came into the room or was deleted. A deleted pattern is destroyed with the last step that
// could bring it back.
class PresenceCmd : public ICmd {
 public:
    explicit PresenceCmd(HpBase* pattern) : _pattern(pattern), _present(pattern->IsPresent()) {}
    ~PresenceCmd() override {
        if (_pattern && !_present && !_pattern->IsPresent()) engine::Destroy(_pattern->Carrier());
    }
    void UnDo() override { Turn(); }
    void ReDo() override { Turn(); }
    bool IsValid() override { return _pattern; }

 private:
    void Turn() {
        _present = !_present;
        if (_pattern) _pattern->SetPresent(_present);
    }
    QPointer<HpBase> _pattern;
    bool _present;  // whether this step left the pattern in the room: then a later step that deleted it still needs it
};

bool IsLevel(QVector3D front) {
    return std::abs(front.y()) > 0.99f;
}

// The surface right behind this place that takes stone.
std::optional<engine::Hit> Behind(QVector3D place, QVector3D front) {
    const auto takesStone = [](const Node* node) {
        const auto surface = engine::GetComponent<ReviseMesh>(node);
        return surface && !surface->IsPiece();
    };
    return engine::Raycast({place + front * 0.01f, -front}, {.accept = takesStone});
}

// The distance, up to `most` metres, that the wall goes on from `place` in the direction `way`: to its next edge or,
// with `isRound`, as far as it can be seen from the front.
float Beyond(const ReviseMesh::Emerge& place, QVector3D way, float most, bool isRound) {
    const auto look = [&](float reach) {
        return Behind(place.point + way * reach, place.normal).value_or(engine::Hit{.distance = 1e9f});
    };
    engine::Hit last = look(0);
    const float wall = last.distance;
    const auto goesOn = [&](const engine::Hit& next) {
        constexpr float kStep = 0.002f, kBend = 0.93f;  // metres, and the cosine between two faces of a column
        if (!isRound) return std::abs(next.distance - wall) < kStep;
        const bool isNext = next.distance > wall - kStep && QVector3D::dotProduct(next.normal, last.normal) > kBend &&
                            std::abs(QVector3D::dotProduct(next.point - last.point, last.normal)) < kStep;
        if (isNext) last = next;
        return isNext;
    };
    float reach = 0;
    for (float step = 0.02f; step > 0.0001f; step /= 2) {
        while (reach < most && goesOn(look(reach + step))) reach += step;
    }
    return reach;
}

}  // namespace

void StandOn(const ReviseMesh::Emerge& place, HpInfo& pattern) {
    const QVector3D up = IsLevel(place.normal) ? QVector3D(0, 0, 1) : QVector3D(0, 1, 0);
    pattern.position = place.point + place.normal * kBefore;
    pattern.angle = QQuaternion::fromDirection(place.normal, up).toEulerAngles();
    if (pattern.hpData) KeepOnWall(pattern);
}

void KeepOnWall(HpInfo& pattern, const std::vector<int>& axes) {
    const QQuaternion turn = QQuaternion::fromEulerAngles(pattern.angle);
    const QVector3D front = turn.rotatedVector({0, 0, 1});
    if (IsLevel(front)) return;
    constexpr float kLeast = 300;  // millimetres
    const ReviseMesh::Emerge place{pattern.position - front * kBefore, front};
    const auto wall = Behind(place.point, front);
    if (!wall || wall->distance > 0.1f) return;  // the middle of the pattern is in front of a window
    HpData& data = *pattern.hpData;
    for (const int axis : axes) {
        const QVector3D way = turn.rotatedVector(axis ? QVector3D(0, 1, 0) : QVector3D(1, 0, 0));
        float& size = axis ? data.height : data.width;
        float before = 0, after = 0;
        const auto measure = [&](bool isRound) {
            before = Beyond(place, -way, size / 1000, isRound);
            after = Beyond(place, way, size / 1000, isRound);
            return std::round((before + after) * 1000);
        };
        float room = measure(false);
        if (room < kLeast) room = std::max(kLeast, measure(true));  // it may be a face of a column
        if (size > room && data.type == records::HpType::Single) {
            data.schemeType = SchemeType::Tiling;
            if (const auto centre = pattern.dict.find(QStringLiteral("Center")); centre != pattern.dict.end()) {
                centre->board._schemeType = data.schemeType;
                centre->boardDisplacement[axis] = (size - room) / 2000;
            }
            size = room;
        }
        const float half = std::min(size / 1000, before + after) / 2;
        if (size <= room) pattern.position += way * (std::max(0.0f, half - before) - std::max(0.0f, half - after));
    }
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

// The plan of a house stands upright, too, but its floors are no walls.
bool HpBase::HangsAlone() const {
    const auto node = static_cast<const Node*>(Carrier());
    if (_data->type != records::HpType::Single || IsLevel(node->Forward())) return false;
    const auto behind = Behind(node->Position(), node->Forward());
    return !behind || engine::GetComponent<ReviseMesh>(behind->node)->Type() != ReviseType::DataGenFloor2D;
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
