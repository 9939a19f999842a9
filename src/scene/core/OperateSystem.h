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

// A tool, which decides what a tap or a drag on a surface does. It starts when it is made and ends with Quit.
class OperateState {
 public:
    virtual ~OperateState() = default;
    virtual void OnClick(const engine::PointerEvent&, ReviseMesh&) {}
    virtual void OnBeginDrag(const engine::PointerEvent&, ReviseMesh&) {}
    virtual void OnDrag(const engine::PointerEvent&, ReviseMesh&) {}
    virtual void OnEndDrag(const engine::PointerEvent&, ReviseMesh&) {}
    virtual void Quit() {}
    // Whether the tool needs the fingers, so that the view of the room stays.
    virtual bool HoldsView() const { return false; }
};

// A tool that lays something where the user taps. Until then the room looks as before, so a toast asks for the tap.
class LayingState : public OperateState {
 protected:
    LayingState();
    ~LayingState() override;

 private:
    QPointer<QQuickItem> _toast;
};

// Holds the tool in use, one at a time. The tools stand in a table by type; other folders can add theirs or replace
// one.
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
    bool IsInHand(OperateType type) const;  // Rotate counts also while it works on a selected pattern
    void Change2Selected(HpBase* pattern, ReviseMesh* piece);
    void QuitSelected();  // ends the tools for a selected pattern; other tools stay
    // Puts down the tool that moves or turns stone. If another tool was waiting for its tap before, it waits again.
    void PutDown();

    // Gives the fingers to the view: ends the selection, and also the tool if it holds the view.
    void LookAround();
    // Lets the fingers turn the view even while a tool is in use, except for a finger that moves stone. Houses need
    // this, because the user must see all their sides.
    void SetViewFree(bool isFree);

    void OnClick(const engine::PointerEvent& event, ReviseMesh& target);
    void OnBeginDrag(const engine::PointerEvent& event, ReviseMesh& target);
    void OnDrag(const engine::PointerEvent& event, ReviseMesh& target);
    void OnEndDrag(const engine::PointerEvent& event, ReviseMesh& target);
    // Undoes the drag.
    void OnCancelDrag(const engine::PointerEvent& event, ReviseMesh& target);

 private:
    static std::map<OperateType, Maker>& Makers();
    void HoldView();
    std::shared_ptr<OperateState> _currentState;
    OperateType _lastOperateType = OperateType::None;
    std::any _para;  // the parameter of the tool in use
    std::optional<std::pair<OperateType, std::any>> _waiting;
    bool _isViewFree = false;
    std::optional<models::ViewLock> _viewLock;
};

}  // namespace scene
