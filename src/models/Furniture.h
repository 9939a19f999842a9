#pragma once
#include "data/PaveRows.h"
#include "data/SceneRows.h"
#include "records/Pages.h"

namespace models {

// Scenes for stone furniture: the public ones, and those that a company shows behind its password.
//
//     _cells->Show(Furniture::GetFuritureList(model->FurnitrueSelectStyle, model->FurnitrueSelectType));
//
// An entry without an id, or with the id "0", restricts nothing. Pinned scenes come first. Scenes come as their ids, from a
// worker. A failure of the database is logged and gives nothing.
struct Furniture {
    static bool Is(const data::TScene& scene);
    // It was opened from a company's own furniture: its room shows the stones of that company alone.
    static bool IsOfZone(const data::TScene& scene) {
        return records::EScenePage(scene._usePage) == records::EScenePage::CustomFurniture;
    }
    using Ids = engine::Async<QStringList>;
    static Ids GetFuritureList(const data::TDict& style = {}, const data::TDict& shape = {});
    static Ids GetEntrpriseFuritureList(int company, const data::TDict& style = {}, const data::TDict& shape = {});
    // One for each style and shape that the public ones have: nothing else of it is read.
    static engine::Async<std::vector<data::TScene>> GetFuritureKinds();
    // Entries of the filter by shape, for the public scenes and for the company's own.
    static std::vector<data::TDict> GetfurnitureShape(int company);
    static std::vector<data::TDict> GetCustonfurnitureShape(int company);
};

}  // namespace models
