#pragma once
#include <QStringList>
#include <optional>
#include <vector>

#include "data/ProductRows.h"
#include "records/DazIde.h"
#include "records/Pages.h"

namespace models {

// Which page the web view shows when it opens next.
enum class Embedded { DazIdeF, PrivacyAgreement, Message, HelpVideo };

// What pages tell the scene lists, the web view and the reports of use; lives as long as the run.
struct PageState {
    // The next query of all scenes, or of the background walls, comes in a new order, and clears its flag.
    static inline bool ScenesDisorder = true, WallScenesDisorde = true;
    static inline QStringList AllSceneRecord, WallSceneRecord;  // the ids in that order, for later visits
    static inline records::EScenePage eScenePage = records::EScenePage::All;  // the list that is open
    static inline QString openedScene;  // the row whose picture was tapped last, in any list of scenes
    static inline std::optional<data::TProduct> product1;  // the stone whose page was open last
    static inline Embedded embedded = Embedded::DazIdeF;
    static inline QString dazIdeKeyWoroSearch;  // the word that the list of slabs opens with
    // The slab catalogue as it came last, for pages that open later.
    static inline std::vector<records::DazIdeProduct> dazIdeProducts;
    static inline std::optional<records::QuickFilter> quickFilter;
    // "12.0" is shown as "12".
    static QString ContainsDotZero(const QString& text) { return text.endsWith(u".0") ? text.chopped(2) : text; }
    // The last thing the user did that is counted, and the row it was done with.
    static inline QString actName, actValue, item_id;
};

}  // namespace models
