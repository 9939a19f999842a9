#pragma once
#include "data/Where.h"

namespace models {

// An entry without an id, or with the id "0", restricts nothing.
bool Restricts(const data::TDict& entry);

// The conditions that all lists of scenes share.
class SceneWhere : public data::Where {
 public:
    static constexpr const char* kPinnedFirst = "_top_time desc, _down_time desc, sort desc, created_at desc";

    void AddStyle(const data::TDict& style);        // "down", "notdown" and "vr" stand among the styles
    void AddFunction(const data::TDict& function);  // a scene may have several
};

}  // namespace models
