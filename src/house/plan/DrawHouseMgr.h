#pragma once
#include "engine/core/Events.h"
#include "house/plan/DHUnRedoMgr.h"
#include "house/plan/GoodsMgr.h"
#include "house/plan/PlanDrawing.h"
#include "scene/core/SceneMgr.h"

namespace house {

inline constexpr engine::Event<> LayoutClear{"Layout Clear"};  // all tools are to be put away
inline constexpr engine::Event<> CleanSheet{"Clean Sheet"};    // the user begins a new drawing

constexpr float kWithRulers = 1.35f;  // distance from the house to the edge of its plan with the rulers, metres

enum class OperateEN { FreeDraw = 0, Drag = 10 };  // whether fingers draw walls or move the plan

// The editor of the floor plan. A tap moves the cursor there. When the user presses and drags the cursor, it draws a
// wall; when he lets it go, he is asked for its length. The editor belongs to the plan of the scene "DIY":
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
    void HideCursor();  // also gives up the wall that is being drawn
    void DrawStop();    // gives up only that wall

    // Called by the cursor: it begins a wall, moves its end, and lets go.
    void DrawStart(QVector2D point);
    void DrawingWall2(QVector2D point);
    void AskForLength();
    // One step of undo. False if nothing new results: the points are the same, or walls are already there.
    bool AddWall(QVector2D from, QVector2D to);

    // Opens another plan, with an empty history.
    void Open(const std::optional<records::HouseDM>& plan, const std::vector<records::GoodsDM>& goods = {});
    void Reset();  // no walls and no items; both can be taken back
    // Creates a camera for a picture of the whole plan. Until it is destroyed, the numbers have the size that suits the
    // picture.
    engine::Node* Overlook();

 private:
    class DrawLocation;
    void OnPointerClick(const engine::PointerEvent& event) override {
        ShowCursor(event.pressPosition);
        scene::SceneMgr::Select(nullptr);  // the user may move the plan then
    }
    void OnItemTapped(Goods* item, QVector2D screen);
    void Confirm(int size);
    void RefreshCue(QVector2D end);
    void RefreshUnit();
    float Reach() const;  // how far off a finger may be, in metres: less when zoomed in

    HouseMgr _house;
    CameraDHMgr* _camera;
    PlanDrawing _drawing;
    DrawingWall _drawingWall;
    GoodsMgr _goods;
    DHUnRedoMgr _undoRedo;
    engine::Node* _canvas;  // receives taps while walls are drawn
    engine::Line* _cue;
    DrawLocation* _cursor;
    QPointer<engine::Node> _overlook;

    OperateEN _operate = OperateEN::FreeDraw;
    std::optional<QVector2D> _lastCorner;  // start of the wall that is being drawn
    QVector2D _end;
};

}  // namespace house
