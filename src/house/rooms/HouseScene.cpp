#include "house/rooms/HouseScene.h"

#include "engine/scene/World.h"
#include "house/plan/Flat.h"
#include "scene/core/SceneMgr.h"

using engine::Node;
using records::DesignDM;
using scene::SceneMgr;

namespace house {

constexpr float kPlan = -500;  // where the plan stands: out of sight of the rooms

static QPointer<HouseScene> g_instance;

HouseScene* HouseScene::Instance() {
    return g_instance;
}

HouseScene::HouseScene(engine::Scene* scene)
    : Component(new Node(QStringLiteral("House"), scene), LateUpdateHook),
      _plan(new Node(QStringLiteral("2D"), scene)),
      _rooms(new Node(QStringLiteral("3D"), scene)),
      _editor(new DrawHouseMgr(_plan)),
      _house(_editor->House(), _plan, _rooms),
      _cameras(_editor->Camera(), _rooms) {
    g_instance = this;
    _plan->SetLocalPosition({0, 0, kPlan});
}

void HouseScene::ViewSwitch(ViewMode view) {
    const HouseMgr::Box box = _editor->House().GetHouseAAB2(0);
    _editor->HideCursor();
    ChangeHpByView(view);
    _cameras.ChangeView(view, {{box.min.x(), 0, box.min.y()}, {box.max.x(), HouseMgr::WallHeight, box.max.y()}});
}

// Patterns on floors lie on the plan or in the rooms, as one looks at them. Those on walls stay.
void HouseScene::ChangeHpByView(ViewMode view) {
    const QQuaternion tilt = QQuaternion::fromAxisAndAngle(1, 0, 0, 90);  // from the plan to the ground
    const float onPlan = kPlan + Depth(Level::Floor);  // where its floors lie; patterns are as high above the ground
    for (const auto& pattern : SceneMgr::Instance()._hpList) {
        auto node = pattern ? static_cast<Node*>(pattern->Carrier()) : nullptr;
        if (!node) continue;
        const QVector3D at = node->Position();
        const bool isOnPlan = at.z()<kPlan / 2, isOnFloor = std::abs(node->Forward().y())> 0.9f;
        if (view != ViewMode::D2 && isOnPlan) {
            node->SetPosition({at.x(), kBefore + onPlan - at.z(), at.y()});
            node->SetRotation(tilt * node->Rotation());
        } else if (view == ViewMode::D2 && !isOnPlan && isOnFloor) {
            node->SetPosition({at.x(), at.z(), onPlan + kBefore - at.y()});
            node->SetRotation(tilt.inverted() * node->Rotation());
        }
    }
}

void HouseScene::MakeRoom(float foot) {
    CameraDHMgr& camera = _editor->Camera();
    const bool isBack = camera.StepBack();
    if (!camera.GetCamera()->Shows()) return;
    const scene::HpBase* pattern = SceneMgr::Instance().SelectedHp();
    const bool isNew = std::exchange(_beside, pattern) != pattern;
    // Who has zoomed into a part of the house, or since then of the pattern, goes on looking at that.
    if (!pattern) {
        if (camera.LooksAt(_editor->House().GetHouseAAB2(0)))
            camera.StepAside(_editor->House().GetHouseAAB2(kWithRulers));
        return;
    }
    const auto node = static_cast<const Node*>(pattern->Carrier());
    QPolygonF corners;
    for (const QVector2D side : {QVector2D(-1, -1), {-1, 1}, {1, -1}, {1, 1}}) {
        const QVector3D corner(side * QVector2D(pattern->Data().width, pattern->Data().height) / 2000);
        corners << _plan->ToLocal(node->ToWorld(corner)).toPointF();
    }
    const QRectF around = corners.boundingRect();
    const HouseMgr::Box box{QVector2D(around.topLeft()), QVector2D(around.bottomRight())};
    if (isBack || isNew || camera.LooksAt(box)) camera.StepAside(box, foot);
}

DesignDM HouseScene::GetDesignDM() const {
    DesignDM design{_editor->House().GetDrawHouseModel(), _editor->Items().GetGoodsDMList(), _house.GetSceneInfo()};
    if (design.goodsDMList->empty()) design.goodsDMList.reset();
    return design;
}

void HouseScene::Open(const DesignDM& design) {
    SceneMgr::Instance().Clear();
    engine::Events::Broadcast(LayoutClear);
    _house.Forget();
    _editor->Open(design.houseDM, design.goodsDMList.value_or(std::vector<records::GoodsDM>()));
    _house.RevertHouse(design.info);
    SetSaved(GetDesignDM());
}

// What there is to see. Undo puts walls, items and patterns into another order, with other numbers; so does opening a
// plan. Patterns count with what they are made of: their places change with the view, and their pieces come late.
static QString Content(DesignDM design) {
    HouseMgr opened;
    opened.OnHouseLoad(design.houseDM);
    design.houseDM = opened.GetDrawHouseModel();
    for (records::HpInfo& pattern : design.info.hpList) pattern = {pattern.hpData};
    const auto sort = [](auto& list) {
        std::sort(list.begin(), list.end(),
                  [](const auto& a, const auto& b) { return engine::WriteJson(a) < engine::WriteJson(b); });
    };
    sort(design.info.hpList);
    if (design.goodsDMList) sort(*design.goodsDMList);
    return engine::WriteJson(design);
}

bool HouseScene::IsUnsaved() const {
    return !_editor->House().WallList().empty() && Content(GetDesignDM()) != _saved;
}

void HouseScene::SetSaved(DesignDM design) {
    _saved = Content(std::move(design));
}

void HouseScene::Reset() {
    _editor->Reset();
    SceneMgr::Instance().Clear();
    engine::Events::Broadcast(LayoutClear);
    engine::Events::Broadcast(CleanSheet);
}

}  // namespace house
