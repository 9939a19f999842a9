#pragma once
#include "engine/core/Record.h"

namespace records {

// A banner: its picture on the file server, and what a tap on it leads to.
struct BanerData {
    QString url, link;
};
BOOST_DESCRIBE_STRUCT(BanerData, (), (url, link))

}  // namespace records
