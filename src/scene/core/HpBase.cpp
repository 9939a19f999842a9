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

// How far the wall goes on that way from there, up to so many metres: to its next edge or, where it is round, as far as
// one sees it from before.
float Beyond(const ReviseMesh::Emerge& place, QVector3D way, float most, bool isRound) {
    const auto takesStone = [](const Node* node) {
        const auto surface = engine::GetComponent<ReviseMesh>(node);
        return surface && !surface->IsPiece();
    };
    const auto look = [&](float reach) {
        const QVector3D eye = place.point + place.normal * 0.01f + way * reach;
        return engine::Raycast({eye, -place.normal}, {.accept = takesStone}).value_or(engine::Hit{.distance = 1e9f});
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

// On a wall it does not stand out over the edge. A slab that is larger keeps its scale: as much is cut off on both
// sides, but no more than a finger could. What has bands or a drawing stays whole.
void StandOn(const ReviseMesh::Emerge& place, HpInfo& pattern) {
    const bool isLevel = std::abs(place.normal.y()) > 0.99f;
    const QVector3D up = isLevel ? QVector3D(0, 0, 1) : QVector3D(0, 1, 0);
    pattern.position = place.point + place.normal * kBefore;
    pattern.angle = QQuaternion::fromDirection(place.normal, up).toEulerAngles();
    if (isLevel || !pattern.hpData) return;
    constexpr float kLeast = 300;  // millimetres
    HpData& data = *pattern.hpData;
    const QVector3D across = QVector3D::crossProduct(up, place.normal).normalized();
    for (const int axis : {0, 1}) {
        const QVector3D way = axis ? QVector3D::crossProduct(place.normal, across) : across;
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
