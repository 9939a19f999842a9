#include "house/rooms/HouseScene.h"

#include "engine/scene/World.h"
#include "house/plan/Flat.h"
#include "scene/core/SceneMgr.h"

using engine::Node;
using records::DesignDM;
using scene::SceneMgr;

namespace house {

constexpr float kPlan = -500;  // z of the plan: so far away that it cannot be seen from the rooms

static QPointer<HouseScene> g_instance;

HouseScene* HouseScene::Instance() {
    return g_instance;
}

HouseScene::HouseScene(engine::Scene* scene)
    : Component(new Node(QStringLiteral("House"), scene), LateUpdateHook),
      _plan(new Node(QStringLiteral("2D"), scene)),
      _rooms(new Node(QStringLiteral("3D"), scene)),
      _patterns(new Node(QStringLiteral("Patterns"), scene)),
      _editor(new DrawHouseMgr(_plan)),
      _house(*_editor, _plan, _rooms),
      _cameras(_editor->Camera(), _rooms) {
    g_instance = this;
    _plan->SetLocalPosition({0, 0, kPlan});
}

void HouseScene::ViewSwitch(ViewMode view) {
    const HouseMgr::Box box = _editor->House().GetHouseAAB2(0);
    _editor->DrawStop();
    TakePatterns();
    ChangeHpByView(view);
    _cameras.ChangeView(view, {{box.min.x(), 0, box.min.y()}, {box.max.x(), HouseMgr::WallHeight, box.max.y()}});
    for (const auto& pattern : SceneMgr::Instance()._hpList) {
        if (pattern) pattern->TakeLight();
    }
}

// Moves the patterns from the plan to the ground or back: the floors of the house lie there, and the patterns keep
// their height above them.
void HouseScene::ChangeHpByView(ViewMode view) {
    const bool isOnPlan = view == ViewMode::D2;
    _patterns->SetLocalPosition({0, isOnPlan ? 0 : kPlan + Depth(Level::Floor) + kBefore, 0});
    _patterns->SetLocalRotation(isOnPlan ? QQuaternion() : QQuaternion::fromAxisAndAngle(1, 0, 0, 90));
}

// Takes over new patterns, wherever they were laid: in older designs they may have their places in the rooms.
void HouseScene::TakePatterns() {
    for (const auto& pattern : SceneMgr::Instance()._hpList) {
        auto node = pattern ? static_cast<Node*>(pattern->Carrier()) : nullptr;
        if (!node || node->ParentNode() == _patterns) continue;
        const bool isOnPlan = node->Position().z() < kPlan / 2;
        if (!isOnPlan && std::abs(node->Forward().y()) < 0.9f) continue;  // on a wall
        ChangeHpByView(isOnPlan ? ViewMode::D2 : ViewMode::D3);
        node->SetParentNode(_patterns);
    }
    ChangeHpByView(_cameras.View());
}

void HouseScene::MakeRoom(float foot) {
    CameraDHMgr& camera = _editor->Camera();
    const scene::HpBase* pattern = SceneMgr::Instance().SelectedHp();
    // When another pattern is selected, the plan moves no further than it must: a finger may still be there.
    const bool isOnPlan = camera.GetCamera()->Shows();
    if (!pattern || !isOnPlan) camera.StepBack();
    if (!isOnPlan) return;
    const bool isNew = std::exchange(_beside, pattern) != pattern;
    // If the user has zoomed into a part of the house, or has moved away from the pattern, that view stays.
    if (!pattern) {
        if (camera.LooksAt(_editor->House().GetHouseAAB2(0)))
            camera.StepAside(_editor->House().GetHouseAAB2(kWithRulers));
        return;
    }
    const QRectF around = BoxOf(*pattern, *_plan);
    const HouseMgr::Box box{QVector2D(around.topLeft()), QVector2D(around.bottomRight())};
    if (camera.IsAside() || isNew || camera.LooksAt(box)) camera.StepAside(box, foot);
}

Node* HouseScene::Overlook() {
    TakePatterns();
    ChangeHpByView(ViewMode::D2);
    Node* eye = _editor->Overlook();
    connect(eye, &QObject::destroyed, this, [this] { ChangeHpByView(_cameras.View()); });
    return eye;
}

DesignDM HouseScene::GetDesignDM() {
    TakePatterns();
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

// The visible content of a design as a text, to compare two of them. Undo and opening a plan may change the order and
// the numbers of walls, items and patterns. A pattern that comes back with its floor may lie a tiny bit beside its old
// place.
static QString Content(DesignDM design) {
    HouseMgr opened;
    opened.OnHouseLoad(design.houseDM);
    design.houseDM = opened.GetDrawHouseModel();
    const auto round = [](QVector3D v) {
        for (int k = 0; k < 3; ++k) v[k] = float(std::lround(v[k] * 1000));
        return v;
    };
    for (records::HpInfo& pattern : design.info.hpList) {
        pattern.position = round(pattern.position);
        pattern.angle = round(QQuaternion::fromEulerAngles(pattern.angle).rotatedVector({0, 1, 0}));
    }
    const auto sort = [](auto& list) {
        std::sort(list.begin(), list.end(),
                  [](const auto& a, const auto& b) { return engine::WriteJson(a) < engine::WriteJson(b); });
    };
    sort(design.info.hpList);
    if (design.goodsDMList) sort(*design.goodsDMList);
    return engine::WriteJson(design);
}

bool HouseScene::IsUnsaved() {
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
