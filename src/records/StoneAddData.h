#pragma once
#include "engine/core/Record.h"

namespace records {

// A category of the user's own products, as the picker of photos offers it.
struct CustType {
    QString id, name;
    int sort = 0;
};
BOOST_DESCRIBE_STRUCT(CustType, (), (id, name, sort))

// The user's description of a picture that becomes a product. `picture` is its file in the folder of the pick, sizes
// are millimetres.
struct StoneAddData {
    QString name, picture, width, height, category, category_id;
};
BOOST_DESCRIBE_STRUCT(StoneAddData, (), (name, picture, width, height, category, category_id))

}  // namespace records
