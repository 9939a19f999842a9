#pragma once
#include "engine/core/Record.h"

namespace data {

// How a tool has made a product of the user's own: columns of its row that the cloud has no fields for. They travel as
// a file beside its pictures.
struct CustomizeMaking {
    static constexpr const char* kFile = "making.json";
    int type = 0;
    QString info, sourceId;
    int source = 0, _is_hollow = 0;
};
BOOST_DESCRIBE_STRUCT(CustomizeMaking, (), (type, info, sourceId, source, _is_hollow))

}  // namespace data
