#include "scene/core/OperateSystem.h"

#include "engine/core/Events.h"
#include "engine/scene/World.h"
#include "models/ViewLock.h"
#include "scene/core/HpBase.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "ui/TipsBox.h"

using engine::Events, engine::PointerEvent;
using models::ViewLock;

namespace scene {

namespace {

SceneMgr& Manager() {
    return SceneMgr::Instance();
}

HpBase* PatternOf(const ReviseMesh& piece) {
    return engine::ComponentAbove<HpBase>(piece.GetNode());
}

bool IsPiece(const ReviseMesh& target) {
    return target.Type() == ReviseType::Hp || target.Type() == ReviseType::WaveGuideMesh;
}

// What the edit does to the surface, and to all that change with it, is one step of undo.
void Keep(ReviseMesh& target) {
    for (ReviseMesh* mesh : target.Together()) mesh->SaveCurrentMeshInfo();
}
void Record(ReviseMesh& target) {
    const UndoRedoMgr::Step step;
    for (ReviseMesh* mesh : target.Together()) mesh->PutBoardCommand();
}

// A tap turns one surface of a group; a floor that is there twice is one floor.
void Turn(ReviseMesh& target) {
    const UndoRedoMgr::Step step;
    for (ReviseMesh* mesh : target.Together()) {
        if (mesh != &target && mesh->InGroup()) continue;
        mesh->SaveCurrentMeshInfo();
        mesh->RotateMeshUV(45);
        mesh->PutBoardCommand();
    }
}

class OperateNone : public OperateState {
    void OnClick(const PointerEvent& event, ReviseMesh& target) override {
        if (IsPiece(target)) return Manager()._operateSystem.Change2Selected(PatternOf(target), &target);
        target._emerge = {event.worldPosition, event.worldNormal};
        SceneMgr::Select(&target);
    }
};

class OperateMove : public OperateState {
    void OnBeginDrag(const PointerEvent& event, ReviseMesh& target) override {
        if (!CanMove(target)) return;
        _target = &target;
        Keep(target);
        target._lastDrag = {event.worldPosition, event.worldNormal};
    }
    void OnDrag(const PointerEvent& event, ReviseMesh& target) override {
        if (&target != _target) return;
        target.OnDragMovingTextrue(event);
        for (ReviseMesh* mesh : target.Together()) mesh->Follow(target);
    }
    void OnEndDrag(const PointerEvent&, ReviseMesh&) override {
        if (_target) Record(*_target);
        _target = nullptr;
        Events::Broadcast("MoveProductEnd");
    }
    void Quit() override {
        if (_target) Record(*_target);
    }

 private:
    static bool CanMove(const ReviseMesh& target) {
        const HpBase* pattern = PatternOf(target);
        if (!pattern || pattern->HPInfo().hpData->schemeType != records::SchemeType::StretchAll) return true;
        ui::TipsBox::CreatTipbox(QStringLiteral("该产品不能移动纹理"));
        return false;
    }
    QPointer<ReviseMesh> _target;  // whose picture moves
    const ViewLock _lock;
};

class OperateRotate : public OperateState {
 public:
    OperateRotate() { Events::Broadcast("active moving", false); }
    void OnClick(const PointerEvent&, ReviseMesh& target) override {
        if (HpBase* pattern = PatternOf(target)) {
            auto node = static_cast<Node*>(pattern->Carrier());
            node->SetLocalRotation(node->LocalRotation() * QQuaternion::fromAxisAndAngle(0, 0, 1, 45));
        } else {
            Turn(target);
        }
        Events::Broadcast("RotateProductEnd");
    }
    void Quit() override { Manager().DropSelectedHp(); }

 private:
    const ViewLock _lock;
};

class OperateSelectedHp : public OperateState {
 public:
    OperateSelectedHp() { Events::Broadcast("active moving", false); }
    // Another pattern takes over the selection; a tap elsewhere, or on the same one, ends it.
    void OnClick(const PointerEvent&, ReviseMesh& target) override {
        HpBase* pattern = IsPiece(target) ? PatternOf(target) : nullptr;
        if (pattern && !pattern->_isSelected) return Manager()._operateSystem.Change2Selected(pattern, &target);
        SceneMgr::Select(nullptr);
        Manager()._operateSystem.SetState(OperateType::None);
    }
    void Quit() override { Manager().DropSelectedHp(); }

 private:
    const ViewLock _lock;
};

class OperateSelectedHpRotate : public OperateState {
    void OnClick(const PointerEvent&, ReviseMesh& target) override { Turn(target); }
    const ViewLock _lock;
};

class OperateTile : public OperateState {
    void OnClick(const PointerEvent& event, ReviseMesh&) override {
        Manager().ClickApplyTileProduct(event);
        Manager()._operateSystem.SetState(OperateType::None);
    }
};

class OperateSplit : public OperateState {
 public:
    explicit OperateSplit(bool on) : _on(on) {}

 private:
    void OnClick(const PointerEvent&, ReviseMesh&) override { Events::Broadcast("split compose", _on); }
    bool _on;
};

}  // namespace

std::map<OperateType, OperateSystem::Maker>& OperateSystem::Makers() {
    static std::map<OperateType, Maker> makers;
    return makers;
}

std::unique_ptr<OperateState> OperateSystem::Make(OperateType type, const std::any& para) {
    switch (type) {
        case OperateType::TILE:
            return std::make_unique<OperateTile>();
        case OperateType::Move:
            return std::make_unique<OperateMove>();
        case OperateType::Rotate:
            return std::make_unique<OperateRotate>();
        case OperateType::split:
        case OperateType::Compose:
            return std::make_unique<OperateSplit>(type == OperateType::split);
        case OperateType::Selected:
            return std::make_unique<OperateSelectedHp>();
        case OperateType::HpRotate:
            return std::make_unique<OperateSelectedHpRotate>();
        default:
            break;
    }
    const auto made = Makers().find(type);
    return made == Makers().end() ? std::make_unique<OperateNone>() : made->second(para);
}

OperateSystem::OperateSystem() : _currentState(std::make_shared<OperateNone>()) {}

void OperateSystem::SetState(OperateType type, const std::any& para) {
    // While a pattern is selected it can be turned and stays selected.
    if (type == OperateType::Rotate && _lastOperateType == OperateType::Selected) {
        type = OperateType::HpRotate;
    } else if (type == OperateType::None && _lastOperateType == OperateType::HpRotate) {
        type = OperateType::Selected;
    } else {
        if (type == OperateType::Move) SceneMgr::Select(nullptr);
        if (const auto last = std::exchange(_currentState, nullptr)) last->Quit();
    }
    _lastOperateType = type;
    _currentState = Make(type, para);
}

void OperateSystem::Change2Selected(HpBase* pattern, ReviseMesh* piece) {
    SetState(OperateType::Selected);
    if (!pattern) return;
    pattern->_isSelected = true;
    Manager().SelectHp(pattern);
    SceneMgr::Select(piece);
}

template <class... A>
void OperateSystem::Pass(void (OperateState::*call)(A...), const PointerEvent& event, ReviseMesh& target) {
    if (const auto state = _currentState) ((*state).*call)(event, target);
}

void OperateSystem::OnClick(const PointerEvent& event, ReviseMesh& target) {
    if (engine::Pointers::Touches().size() <= 1) Pass(&OperateState::OnClick, event, target);
}

void OperateSystem::OnBeginDrag(const PointerEvent& event, ReviseMesh& target) {
    if (engine::Pointers::Touches().size() <= 1) Pass(&OperateState::OnBeginDrag, event, target);
}

void OperateSystem::OnDrag(const PointerEvent& event, ReviseMesh& target) {
    if (engine::Pointers::Touches().size() <= 1) Pass(&OperateState::OnDrag, event, target);
}

void OperateSystem::OnEndDrag(const PointerEvent& event, ReviseMesh& target) {
    Pass(&OperateState::OnEndDrag, event, target);
}

}  // namespace scene
