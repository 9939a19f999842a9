#pragma once
#include "engine/core/Record.h"

namespace data {

// Tells how a tool made one of the user's own products. These are columns of its row for which the cloud has no fields,
// so that they are stored there as a file beside the product's pictures.
struct CustomizeMaking {
    static constexpr const char* kFile = "making.json";
    int type = 0;
    QString info, sourceId;
    int source = 0, _is_hollow = 0;
};
BOOST_DESCRIBE_STRUCT(CustomizeMaking, (), (type, info, sourceId, source, _is_hollow))

}  // namespace data
