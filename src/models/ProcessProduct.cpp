/*
 * Turns the rows of patterns and of border lines into one kind of scheme: each constructor first
 * takes the fields that both tables share from Common, then sets those that differ in name, type
 * or meaning.
 */
#include "models/ProcessProduct.h"

#include "util/Util.h"

namespace models {

namespace {

template <class Row>
ProcessProduct Common(const Row& row) {
    ProcessProduct product;
    product.id = row.id;
    product.style_id = row.style_id;
    product.thumb = row.thumb;
    product.name = row.name;
    product.cad = row.cad;
    product._is_down = row._is_down;
    product._is_collect = row._is_collect;
    product.sort = row.sort;
    product._topTime = row._topping_time.toLongLong();
    product._createTime = row.created_at;
    return product;
}

}  // namespace

ProcessProduct::ProcessProduct(const data::TPave& row) : ProcessProduct(Common(row)) {
    _paveType = PaveType(row.type_id);
    width = row.width.toInt();
    height = row.height.toInt();
    count = row.count;
    type = row.is_model;
}

ProcessProduct::ProcessProduct(const data::TWaveGuide& row) : ProcessProduct(Common(row)) {
    _paveType = PaveType::WAVE_GUIDE;
    width = row.width;
    height = row.height;
    count = row.total_lump;
    type = row.type;
    // Overrides what Common took from the row, so it has to run after it: built-in lines of types
    // 2 to 5 count as downloaded even when the row has 0.
    if (type >= 2 && type <= 5) _is_down = 1;
}

QString ProcessProduct::Folder() const {
    return _paveType == PaveType::WAVE_GUIDE ? util::Util::GetWaveGuidePath(id) : util::Util::GetPavePath(id);
}

}  // namespace models
