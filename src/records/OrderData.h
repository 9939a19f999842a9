#pragma once
#include "engine/core/Record.h"

namespace records {

// A landscape painting that the user has booked; times in Unix seconds.
struct OrderData {
    QString landscape_id;
    int created_at = 0, expire_time = 0;
};
BOOST_DESCRIBE_STRUCT(OrderData, (), (landscape_id, created_at, expire_time))

}  // namespace records
