#pragma once
#include "engine/core/Record.h"

namespace records {

// A category of the user's own products, as the picker of photos offers it.
struct CustType {
    QString id, name;
    int sort = 0;
};
BOOST_DESCRIBE_STRUCT(CustType, (), (id, name, sort))

}  // namespace records
