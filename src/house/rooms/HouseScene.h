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
    records::DesignDM GetDesignDM() const;
    // Both put all tools away: LayoutClear.
    void Open(const records::DesignDM& design);
    // Whether there are walls, and the plan is not as it was opened or saved last.
    bool IsUnsaved() const;
    void SetSaved(records::DesignDM design);
    void Reset();  // no walls, no items, no stone; undo brings them back

 private:
    void LateUpdate() override { _house.ShowStone(); }
    static void ChangeHpByView(ViewMode view);
    engine::Node *_plan, *_rooms;
    DrawHouseMgr* _editor;
    House3D _house;
    CameraMgr _cameras;
    QString _saved;
    const scene::HpBase* _beside = nullptr;  // the pattern for which the plan has made room; only to compare
};

}  // namespace house
