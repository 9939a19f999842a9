#pragma once
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "engine/core/Task.h"
#include "records/Pages.h"

namespace catalogue {

// A brand as cards show it.
struct Brand {
    data::TEnterprise row;
    std::vector<data::TProduct> stones;  // those that stand for it, at most six
    QStringList missing;                 // ids of its stones that are not on this device
};

// The brands of the catalogue, the best first, read by a worker. One with a stone that is new on `page` has
// `_is_see` false. `_down` tells how much is here: 0 not all, 1 all, 2 all but for newer ones, -1 there are no stones.
// `here` leaves out all stones that are not on this device, and the brands without any.
//
//     const auto reading = ReadBrands(ENewPage::EnterpriseAll);
//     _brands = co_await reading;
//     cell->SetData(_brands[i], EStonePage::EnterpriseAll);
engine::Async<std::vector<Brand>> ReadBrands(records::ENewPage page, bool here = false);

// The server says which brands are shown at all; a failure leaves it as it was.
engine::Task FetchDisplayIds(QObject* owner);

}  // namespace catalogue
