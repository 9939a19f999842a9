#pragma once
#include "engine/core/Record.h"

namespace records {

// A banner of the pages of custom scenes.
struct CustBanerData {
    QString imgurl, linkurl;
};
BOOST_DESCRIBE_STRUCT(CustBanerData, (), (imgurl, linkurl))

}  // namespace records
