#pragma once
#include "house/plan/DrawHouseMgr.h"
#include "house/rooms/CameraMgr.h"
#include "house/rooms/House3D.h"

namespace house {

// All of the scene "DIY": the plan with its editor, and the house that stands on it.
class HouseScene : public engine::Component {
    Q_OBJECT
 public:
    explicit HouseScene(engine::Scene* scene);
    static HouseScene* Instance();  // null while no house is open

    DrawHouseMgr& Editor() { return *_editor; }
    CameraMgr& Cameras() { return _cameras; }

    void ViewSwitch(ViewMode view);
    // On the plan the selected pattern comes into sight, beside the panels for it, which cover that much of the screen
    // below; without one all of the house, if one looks at all of it.
    void MakeRoom(float foot);
    engine::Node* Overlook();  // that of the plan, with its patterns also while one looks at the rooms
    records::DesignDM GetDesignDM();
    // Both put all tools away: LayoutClear.
    void Open(const records::DesignDM& design);
    // Whether there are walls, and the plan is not as it was opened or saved last.
    bool IsUnsaved();
    void SetSaved(records::DesignDM design);
    void Reset();  // no walls, no items, no stone; undo brings them back

 private:
    void LateUpdate() override { _house.ShowStone(); }
    void TakePatterns();
    void ChangeHpByView(ViewMode view);
    engine::Node *_plan, *_rooms;
    // Carries all patterns on floors. Below it they have their places on the plan, in which designs keep them; it alone
    // goes to the rooms and back with the view. Those on walls stay where they are.
    engine::Node* _patterns;
    DrawHouseMgr* _editor;
    House3D _house;
    CameraMgr _cameras;
    QString _saved;
    const scene::HpBase* _beside = nullptr;  // the pattern for which the plan has made room; only to compare
};

}  // namespace house
