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
    // Brings the selected pattern on the plan into sight, beside its panels; `foot` is the height of the screen that
    // they cover at the bottom. Without a pattern, shows all of the house, if the user was looking at all of it.
    void MakeRoom(float foot);
    // The plan's camera for pictures; shows patterns on the plan even while the user looks at the rooms.
    engine::Node* Overlook();
    records::DesignDM GetDesignDM();
    // Both put all tools away with LayoutClear.
    void Open(const records::DesignDM& design);
    // Whether there are walls, and the plan differs from the one that was last opened or saved.
    bool IsUnsaved();
    void SetSaved(records::DesignDM design);
    void Reset();  // removes walls, items and stone; undo brings them back

 private:
    void LateUpdate() override { _house.ShowStone(); }
    void TakePatterns();
    void ChangeHpByView(ViewMode view);
    engine::Node *_plan, *_rooms;
    // The parent of all patterns on floors. Their local positions are places on the plan, as designs store them. When
    // the view changes, only this node moves to the rooms or back. Patterns on walls are not below it.
    engine::Node* _patterns;
    DrawHouseMgr* _editor;
    House3D _house;
    CameraMgr _cameras;
    QString _saved;
    const scene::HpBase* _beside = nullptr;  // the pattern for which the plan has made room; only for comparing
};

}  // namespace house
