#pragma once

namespace models {

// Which page the web view shows when it opens next.
enum class Embedded { DazIdeF, PrivacyAgreement, Message, HelpVideo };

// What pages tell the scene lists and the web view; lives as long as the run.
struct SceneMgr {
    // The next query of all scenes, or of the background walls, comes in a new order, and clears its flag.
    static inline bool ScenesDisorder = true, WallScenesDisorde = true;
    static inline Embedded embedded = Embedded::DazIdeF;
};

}  // namespace models
