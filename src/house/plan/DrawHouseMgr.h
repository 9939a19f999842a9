#pragma once
#include "engine/core/Events.h"
#include "house/plan/DHUnRedoMgr.h"
#include "house/plan/GoodsMgr.h"
#include "house/plan/PlanDrawing.h"
#include "scene/core/SceneMgr.h"

namespace house {

inline constexpr engine::Event<> LayoutClear{"Layout Clear"};  // all tools are put away
inline constexpr engine::Event<> CleanSheet{"Clean Sheet"};    // drawing begins anew

constexpr float kWithRulers = 1.35f;  // how far the plan of a house reaches beyond it, metres

enum class OperateEN { FreeDraw = 0, Drag = 10 };  // fingers draw walls, or move the plan

// The editor of the floor plan. A tap brings the cursor there; pressed and dragged it draws a wall, whose length is
// asked for when it is let go. It lies on the plan of the scene "DIY":
//
//     DrawHouseMgr::Instance()->House().RoomList()
class DrawHouseMgr : public engine::PointerTarget {
    Q_OBJECT
 public:
    explicit DrawHouseMgr(engine::Node* plan);
    static DrawHouseMgr* Instance();  // null while no plan is open

    HouseMgr& House() { return _house; }
    const HouseMgr& House() const { return _house; }
    CameraDHMgr& Camera() { return *_camera; }
    GoodsMgr& Items() { return _goods; }
    DHUnRedoMgr& UndoRedo() { return _undoRedo; }

    bool CanDraw() const { return _operate == OperateEN::FreeDraw; }
    void SetOperate(OperateEN operate);
    void ShowCursor(QVector2D screen);
    void HideCursor();  // and gives up the wall that it draws
    void DrawStop();    // gives up that wall only

    // What the cursor does: it begins a wall, leads its end, and lets go.
    void DrawStart(QVector2D point);
    void DrawingWall2(QVector2D point);
    void AskForLength();
    // One step of undo. False for a wall that is there already, also in parts, or none at all.
    bool AddWall(QVector2D from, QVector2D to);

    // Another plan, with nothing to take back.
    void Open(const std::optional<records::HouseDM>& plan, const std::vector<records::GoodsDM>& goods = {});
    void Reset();  // no walls and no items; both can be taken back
    // A camera for a picture of all of the plan. Until it is destroyed the numbers are as large as that needs them.
    engine::Node* Overlook();

 private:
    class DrawLocation;
    void OnPointerClick(const engine::PointerEvent& event) override {
        ShowCursor(event.pressPosition);
        scene::SceneMgr::Select(nullptr);  // the plan may move then
    }
    void OnItemTapped(Goods* item, QVector2D screen);
    void Confirm(int size);
    void RefreshCue(QVector2D end);
    void RefreshUnit();
    float Reach() const;  // of a finger, in metres: less from near

    HouseMgr _house;
    CameraDHMgr* _camera;
    PlanDrawing _drawing;
    DrawingWall _drawingWall;
    GoodsMgr _goods;
    DHUnRedoMgr _undoRedo;
    engine::Node* _canvas;  // hears taps while walls are drawn
    engine::Line* _cue;
    DrawLocation* _cursor;
    QPointer<engine::Node> _overlook;

    OperateEN _operate = OperateEN::FreeDraw;
    std::optional<QVector2D> _lastCorner;  // where the wall begins that is being drawn
    QVector2D _end;
};

}  // namespace house
