#pragma once
#include "data/PaveRows.h"
#include "data/SceneRows.h"
#include "models/ScenePageModel.h"
#include "records/Pages.h"

namespace models {

// Scenes for stone furniture: the public ones, and those that a company shows behind its password.
//
//     _cells->Show(Furniture::GetFuritureList({.style = model->FurnitrueSelectStyle, .type =
//     model->FurnitrueSelectType}));
//
// `type` is the shape of the furniture. Scenes come as their ids, from a worker, the newest first: `order` may name
// another column, or "complex" for pinned scenes first. A failure of the database is logged and gives nothing.
struct Furniture {
    // Whether the scene was opened from a company's own furniture. Then its room shows only the stones of that company.
    static bool IsOfZone(const data::TScene& scene) {
        return records::EScenePage(scene._usePage) == records::EScenePage::CustomFurniture;
    }
    using Ids = engine::Async<QStringList>;
    static Ids GetFuritureList(const SceneQuery& query);
    static Ids GetEntrpriseFuritureList(int company, const SceneQuery& query);
    // One scene for each style and shape among the public ones. Nothing else of the scenes is read.
    static engine::Async<std::vector<data::TScene>> GetFuritureKinds();
    // Entries of the filter by shape, for the public scenes and for the company's own.
    static std::vector<data::TDict> GetfurnitureShape(int company);
    static std::vector<data::TDict> GetCustonfurnitureShape(int company);
};

}  // namespace models
