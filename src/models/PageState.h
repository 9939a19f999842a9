#pragma once
#include <QStringList>
#include <optional>
#include <vector>

#include "data/ProductRows.h"
#include "records/DazIde.h"
#include "records/Pages.h"

namespace models {

// The page that EmbeddedWebUI and MineIntroduceUI are to show; given to them when they open.
enum class Embedded { DazIdeF, PrivacyAgreement, Message, HelpVideo, UserAgreement };

// Values that pages leave for each other; lost at the end of the run.
struct PageState {
    // The next query of all scenes, or of the background walls, comes in a new order, and clears its flag.
    static inline bool ScenesDisorder = true, WallScenesDisorde = true;
    static inline QStringList AllSceneRecord, WallSceneRecord;                // the ids in that order, for later visits
    static inline records::EScenePage eScenePage = records::EScenePage::All;  // the list that is open
    static inline QString openedScene;  // the row whose picture was tapped last, in any list of scenes
    static inline std::optional<data::TProduct> product1;  // the stone whose page was open last
    // The slab catalogue as it came last, for pages that open later.
    static inline std::vector<records::DazIdeProduct> dazIdeProducts;
    static inline std::optional<records::QuickFilter> quickFilter;
    // The page of the open room.
    static inline bool OpenAutomaticRotation = false;  // its camera turns by itself
    static inline bool IsOpenFullScreen = false;       // a furniture scene fills the screen
    static inline bool OpenRecod = false;              // the recorder of films is open
    static inline QString planScenePath;  // the picture that is filmed, for a room in which the user cannot look round
    static inline QStringList sceneShareArray;  // frames of the last surround share
    // The number of frames in a surround share. Fewer than four do not surround anything: such a number changes
    // nothing.
    static int SurroundSceneShareFrames() { return _surroundSceneShareFrames; }
    static void SetSurroundSceneShareFrames(const QString& number) {
        if (number.toInt() >= 4) _surroundSceneShareFrames = number.toInt();
    }
    // "12.0" is shown as "12".
    static QString ContainsDotZero(const QString& text) { return text.endsWith(u".0") ? text.chopped(2) : text; }
    // The user's last action that is counted, and the row that it was done with.
    static inline QString actName, actValue, item_id;

 private:
    static inline int _surroundSceneShareFrames = 12;
};

}  // namespace models
