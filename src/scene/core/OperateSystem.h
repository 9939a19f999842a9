#pragma once
#include <QPointer>
#include <any>
#include <functional>
#include <map>
#include <memory>

#include "models/ViewLock.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

class HpBase;

enum class OperateType {
    None,
    APPLY,
    TILE,
    SINGLE,
    Move,
    Rotate,
    split,
    Compose,
    Hp,
    WaveGuide,
    WaveGuideModel,
    Selected,
    CutSizeSet,
    HpRotate
};

// The tool in use: what a tap or a drag on a surface does. It starts when it is made and ends with Quit.
class OperateState {
 public:
    virtual ~OperateState() = default;
    virtual void OnClick(const engine::PointerEvent&, ReviseMesh&) {}
    virtual void OnBeginDrag(const engine::PointerEvent&, ReviseMesh&) {}
    virtual void OnDrag(const engine::PointerEvent&, ReviseMesh&) {}
    virtual void OnEndDrag(const engine::PointerEvent&, ReviseMesh&) {}
    virtual void Quit() {}
    virtual bool HoldsView() const { return false; }  // it needs the fingers: the view of the room stays
};

// A tool that lays something where it is tapped. Until then the room looks as before, so a toast asks for the tap.
class LayingState : public OperateState {
 protected:
    LayingState();
    ~LayingState() override;

 private:
    QPointer<QQuickItem> _toast;
};

// One tool at a time. They stand in a table by type, and another folder's entry replaces one of these.
//
//     OperateSystem& tools = SceneMgr::Instance()._operateSystem;
//     tools.SetState(OperateType::Move);
class OperateSystem {
 public:
    OperateSystem();
    using Maker = std::function<std::unique_ptr<OperateState>(const std::any& para)>;
    // Returns the entry that it replaces.
    static Maker AddState(OperateType type, Maker make) { return std::exchange(Makers()[type], std::move(make)); }

    void SetState(OperateType type, const std::any& para = {});
    OperateType Current() const { return _lastOperateType; }
    bool IsInHand(OperateType type) const;  // Rotate also while it works on a selected pattern
    void Change2Selected(HpBase* pattern, ReviseMesh* piece);
    void QuitSelected();  // no pattern is selected any more; other tools stay
    // The user puts down what he took up to move or turn stone. Work that waited for its tap until then waits again.
    void PutDown();

    // The fingers are for the view now: nothing is selected, and a tool that holds the view ends.
    void LookAround();
    // Of a house one must see all sides while a tool is in hand: there the view is free, but for a finger that moves
    // stone.
    void SetViewFree(bool isFree);

    void OnClick(const engine::PointerEvent& event, ReviseMesh& target);
    void OnBeginDrag(const engine::PointerEvent& event, ReviseMesh& target);
    void OnDrag(const engine::PointerEvent& event, ReviseMesh& target);
    void OnEndDrag(const engine::PointerEvent& event, ReviseMesh& target);
    void OnCancelDrag(const engine::PointerEvent& event, ReviseMesh& target);  // the room is as before the drag

 private:
    static std::map<OperateType, Maker>& Makers();
    void HoldView();
    std::shared_ptr<OperateState> _currentState;
    OperateType _lastOperateType = OperateType::None;
    std::any _para;  // of the tool in hand
    std::optional<std::pair<OperateType, std::any>> _waiting;
    bool _isViewFree = false;
    std::optional<models::ViewLock> _viewLock;
};

}  // namespace scene
