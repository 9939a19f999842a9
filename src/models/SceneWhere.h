#pragma once
#include "data/Where.h"
#include "models/ScenePageModel.h"

namespace models {

// An entry without an id, or with the id "0", restricts nothing.
bool Restricts(const data::TDict& entry);

// The conditions that all lists of scenes share.
class SceneWhere : public data::Where {
 public:
    static constexpr const char* kPinnedFirst = "_top_time desc, _down_time desc, sort desc, created_at desc";
    // The columns that lists are sorted by, and what their entries are called.
    static const std::vector<std::pair<QString, QString>> kOrders;
    // Sorts by the column that an entry names, or else by `otherwise`; the largest value comes first.
    static QString OrderBy(const data::TDict& order, const char* otherwise);

    // All ids that occur in a column such as "function_id" or "style_id", each once. A row may list several of them.
    static engine::Async<QStringList> Distinct(const char* column);

    void AddPublic(int source);                     // `source` as in SceneQuery
    void AddState(const SceneQuery& query);         // restricts by `down` and `collect`
    void AddStyle(const data::TDict& style);        // "down", "notdown" and "vr" stand among the styles
    void AddFunction(const data::TDict& function);  // a scene may have several
};

}  // namespace models
