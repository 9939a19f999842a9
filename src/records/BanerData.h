#pragma once
#include "engine/core/Record.h"

namespace records {

// A banner: its picture on the file server, and what a tap on it leads to.
struct BanerData {
    QString url, link;
};
BOOST_DESCRIBE_STRUCT(BanerData, (), (url, link))

// A banner of the pages of custom scenes.
struct CustBanerData {
    QString imgurl, linkurl;
};
BOOST_DESCRIBE_STRUCT(CustBanerData, (), (imgurl, linkurl))

}  // namespace records
