#include "scene/core/OperateSystem.h"

#include "engine/scene/World.h"
#include "models/Moments.h"
#include "scene/core/HpBase.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "ui/TipsBox.h"

using engine::Events, engine::PointerEvent;

namespace scene {

namespace {

SceneMgr& Manager() {
    return SceneMgr::Instance();
}

HpBase* PatternOf(const ReviseMesh& piece) {
    return engine::ComponentAbove<HpBase>(piece.GetNode());
}

// Keep before an edit and Record after it make one step of undo, for the surface and all that change with it.
void Keep(ReviseMesh& target) {
    for (ReviseMesh* mesh : target.Together()) mesh->SaveCurrentMeshInfo();
}
void Record(ReviseMesh& target) {
    const UndoRedoMgr::Step step;
    for (ReviseMesh* mesh : target.Together()) mesh->PutBoardCommand();
}

// A tap turns only one surface of a group. But if a floor exists twice, both turn.
void Turn(ReviseMesh& target) {
    const UndoRedoMgr::Step step;
    for (ReviseMesh* mesh : target.Together()) {
        if (mesh == &target || !mesh->InGroup()) mesh->Change([&] { mesh->RotateMeshUV(45); });
    }
}

class OperateNone : public OperateState {
    void OnClick(const PointerEvent& event, ReviseMesh& target) override {
        if (target.IsPiece()) return Manager()._operateSystem.Change2Selected(PatternOf(target), &target);
        target._emerge = {event.worldPosition, event.worldNormal};
        SceneMgr::Select(&target == Manager().Selected() ? nullptr : &target);  // a second tap ends the selection
    }
};

class OperateMove : public OperateState {
 public:
    OperateMove() { SceneMgr::Select(nullptr); }

 private:
    bool HoldsView() const override { return true; }
    void OnBeginDrag(const PointerEvent& event, ReviseMesh& target) override {
        if (!target.GetNode()->Visible() || !CanMove(target)) return;  // a bare wall of a house has nothing to move
        _target = &target;
        engine::Pointers::Drag();
        Keep(target);
        target.BeginMoving(event);
    }
    void OnDrag(const PointerEvent& event, ReviseMesh& target) override {
        if (&target != _target) return;
        target.OnDragMovingTextrue(event);
        for (ReviseMesh* mesh : target.Together()) {
            if (mesh != &target) mesh->Follow(target);
        }
    }
    void OnEndDrag(const PointerEvent&, ReviseMesh&) override {
        if (_target) Record(*_target);
        _target = nullptr;
    }
    void Quit() override {
        if (_target) Record(*_target);
    }

 private:
    static bool CanMove(const ReviseMesh& target) {
        const HpBase* pattern = PatternOf(target);
        if (!pattern || pattern->Data().schemeType != records::SchemeType::StretchAll) return true;
        ui::TipsBox::CreatTipbox(QStringLiteral("该产品不能移动纹理"));
        return false;
    }
    QPointer<ReviseMesh> _target;  // the surface whose picture is being moved
};

// A tool that works on patterns, too. When it ends, no pattern stays selected.
class PatternState : public OperateState {
    bool HoldsView() const override { return true; }
    void Quit() override {
        if (Manager().SelectedHp()) SceneMgr::Select(nullptr);
    }
};

class OperateRotate : public PatternState {
    void OnClick(const PointerEvent&, ReviseMesh& target) override {
        HpBase* pattern = PatternOf(target);
        pattern ? pattern->Turn(45) : Turn(target);
    }
};

class OperateSelectedHp : public PatternState {
    // A tap on another pattern selects that one; a tap elsewhere, or on the same one, ends the selection.
    void OnClick(const PointerEvent&, ReviseMesh& target) override {
        HpBase* pattern = target.IsPiece() ? PatternOf(target) : nullptr;
        const bool isOther = pattern && pattern != Manager().SelectedHp();
        isOther ? Manager()._operateSystem.Change2Selected(pattern, &target) : SceneMgr::Select(nullptr);
    }
};

class OperateSelectedHpRotate : public OperateState {
    bool HoldsView() const override { return true; }
    // A waterjet pattern turns as a whole; of all others only the stone turns.
    void OnClick(const PointerEvent&, ReviseMesh& target) override {
        HpBase* pattern = target.Board()._boardType == records::BoardType::MOSAIC ? PatternOf(target) : nullptr;
        pattern ? pattern->Turn(45) : Turn(target);
    }
};

class OperateTile : public LayingState {
    void OnClick(const PointerEvent& event, ReviseMesh&) override {
        Manager().ClickApplyTileProduct(event);
        Manager()._operateSystem.SetState(OperateType::None);
    }
};

template <class State>
std::unique_ptr<OperateState> Make(const std::any&) {
    return std::make_unique<State>();
}

class OperateSplit : public OperateState {
 public:
    explicit OperateSplit(bool on) : _on(on) {}

 private:
    void OnClick(const PointerEvent&, ReviseMesh&) override { Events::Broadcast(SplitCompose, _on); }
    bool _on;
};

}  // namespace

LayingState::LayingState() {
    if (!models::IsLed())  // the tutorial says the same
        _toast = ui::Tips::Create(ui::TipsType::MESSAGE_PIECE, QStringLiteral("请点击要铺贴的石材区域"));
    SceneMgr::Select(nullptr);  // the bar of a selected surface would be in the way
}
LayingState::~LayingState() {
    if (_toast) engine::Destroy(_toast);
}

std::map<OperateType, OperateSystem::Maker>& OperateSystem::Makers() {
    static std::map<OperateType, Maker> makers{
        {OperateType::TILE, Make<OperateTile>},
        {OperateType::Move, Make<OperateMove>},
        {OperateType::Rotate, Make<OperateRotate>},
        {OperateType::split, [](const std::any&) { return std::make_unique<OperateSplit>(true); }},
        {OperateType::Compose, [](const std::any&) { return std::make_unique<OperateSplit>(false); }},
        {OperateType::Selected, Make<OperateSelectedHp>},
        {OperateType::HpRotate, Make<OperateSelectedHpRotate>}};
    return makers;
}

OperateSystem::OperateSystem() : _currentState(std::make_shared<OperateNone>()) {}

void OperateSystem::SetState(OperateType type, const std::any& para) {
    // While a pattern is selected it can be turned and stays selected.
    const bool isSelected = Manager().SelectedHp();
    if (type == OperateType::Rotate && _lastOperateType == OperateType::Selected && isSelected) {
        type = OperateType::HpRotate;
    } else if (type == OperateType::None && _lastOperateType == OperateType::HpRotate && isSelected) {
        type = OperateType::Selected;
    } else {
        if (type != OperateType::Move && type != OperateType::Rotate)
            _waiting.reset();
        else if (dynamic_cast<const LayingState*>(_currentState.get()))
            _waiting.emplace(_lastOperateType, _para);
        if (const auto last = std::exchange(_currentState, nullptr)) last->Quit();
    }
    _lastOperateType = type;
    _para = para;
    const auto made = Makers().find(type);
    _currentState = made == Makers().end() ? std::make_unique<OperateNone>() : made->second(para);
    HoldView();
    Events::Broadcast(ToolChanged);
}

bool OperateSystem::IsInHand(OperateType type) const {
    return type == _lastOperateType || (type == OperateType::Rotate && _lastOperateType == OperateType::HpRotate);
}

void OperateSystem::PutDown() {
    const auto waiting = std::exchange(_waiting, {});
    waiting ? SetState(waiting->first, waiting->second) : SetState(OperateType::None);
}

void OperateSystem::LookAround() {
    SceneMgr::Select(nullptr);
    if (_currentState->HoldsView()) PutDown();
}

void OperateSystem::SetViewFree(bool isFree) {
    _isViewFree = isFree;
    HoldView();
}

void OperateSystem::HoldView() {
    if (!_isViewFree && _currentState->HoldsView())
        _viewLock.emplace();
    else
        _viewLock.reset();
}

void OperateSystem::Change2Selected(HpBase* pattern, ReviseMesh* piece) {
    SetState(OperateType::Selected);
    piece ? SceneMgr::Select(piece) : Manager().RefreshSelectedHp(pattern);
}

void OperateSystem::QuitSelected() {
    const bool isOnPattern = _lastOperateType == OperateType::Selected || _lastOperateType == OperateType::HpRotate;
    if (_currentState && isOnPattern) SetState(OperateType::None);
}

// Each of these calls may switch to another tool. `state` keeps the tool alive until its own function has ended.
void OperateSystem::OnClick(const PointerEvent& event, ReviseMesh& target) {
    if (const auto state = _currentState) state->OnClick(event, target);
}

void OperateSystem::OnBeginDrag(const PointerEvent& event, ReviseMesh& target) {
    if (const auto state = _currentState) state->OnBeginDrag(event, target);
}

void OperateSystem::OnDrag(const PointerEvent& event, ReviseMesh& target) {
    if (const auto state = _currentState) state->OnDrag(event, target);
}

void OperateSystem::OnEndDrag(const PointerEvent& event, ReviseMesh& target) {
    if (const auto state = _currentState) state->OnEndDrag(event, target);
}

void OperateSystem::OnCancelDrag(const PointerEvent& event, ReviseMesh& target) {
    const UndoRedoMgr::Step step;
    OnEndDrag(event, target);
    step.TakeBack();
}

}  // namespace scene
