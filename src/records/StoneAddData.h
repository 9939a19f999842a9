#pragma once
#include "engine/core/Record.h"

namespace records {

// What the user says of a picture that becomes a product. `picture` is its file in the folder of the pick, sizes are
// millimetres.
struct StoneAddData {
    QString name, picture, width, height, category, category_id;
};
BOOST_DESCRIBE_STRUCT(StoneAddData, (), (name, picture, width, height, category, category_id))

}  // namespace records
