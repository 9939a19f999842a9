#include "models/SceneWhere.h"

namespace models {

bool Restricts(const data::TDict& entry) {
    return !entry.id.isEmpty() && entry.id != u"0";
}

void SceneWhere::AddStyle(const data::TDict& style) {
    if (style.id == u"down")
        Add("_is_down = 1");
    else if (style.id == u"notdown")
        Add("_is_down = 0");
    else if (style.id == u"vr")
        Add("type_id = 1");
    else if (style.id != u"new" && Restricts(style))
        Add("style_id = ?", {style.id});
}

void SceneWhere::AddFunction(const data::TDict& function) {
    if (Restricts(function)) Add("instr(function_id, ',' || ? || ',') > 0", {function.id});
}

}  // namespace models
