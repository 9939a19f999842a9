#pragma once
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "engine/core/Task.h"
#include "records/Pages.h"

namespace catalogue {

// The data of a brand that its cards show.
struct Brand {
    data::TEnterprise row;
    std::vector<data::TProduct> stones;  // at most six main stones
    QStringList missing;                 // ids of its stones that are not on this device
};

// Reads the brands of the catalogue on a worker thread, the best ones first. `_is_see` is false for a brand that has a
// stone that is new on `page`. `_down` tells how many stones are on this device: 0 not all, 1 all, 2 all except for
// newer ones, -1 the brand has no stones. With `here`, stones that are not on this device are left out, and so are
// brands without any.
//
//     const auto reading = ReadBrands(ENewPage::EnterpriseAll);
//     _brands = co_await reading;
//     cell->SetData(_brands[i], EStonePage::EnterpriseAll);
engine::Async<std::vector<Brand>> ReadBrands(records::ENewPage page, bool here = false);

// Asks the server which brands may be shown at all. After a failure the former list stays.
engine::Task FetchDisplayIds(QObject* owner);

}  // namespace catalogue
