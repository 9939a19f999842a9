#pragma once
#include "engine/core/Record.h"
#include "records/BoardType.h"

namespace records {

// A product as the 3D workspace offers it, ready to be laid. Without an id there is none. The user's own products keep
// the names of its members (ModelProducts): none may change.
struct SceneProduct {
    QString _id, _sn, _name;
    bool _is_collect = false;
    QString _thumb;
    int _materialCount = 0, _supplierCount = 0;
    int _width = 0, _height = 0;  // millimetres
    QString _texUrl;              // a file name in the product's folder
    BoardOrigin _origin = BoardOrigin::DEFAULT;
    QString _sourceId;
    BoardSource _boardSource = BoardSource::DEFAULT;
    QString _serialNumber;
    int _state = 0;  // 1: it has several pictures
    int _hollow = 0;
    SchemeType _schemeType = SchemeType::FourPiece;
    QString _info;
    bool _is_cloud = false;
    int _img_type = 0;
    BoardType _boardType = BoardType::DEFAULT;
    int _is_new = 0, _top_stonetime = 0;
    QString _category_Id;
    bool _isSlab = false;  // lies as one slab, like a painting; set from the product's row, and not kept
};
BOOST_DESCRIBE_STRUCT(SceneProduct, (),
                      (_id, _sn, _name, _is_collect, _thumb, _materialCount, _supplierCount, _width, _height, _texUrl,
                       _origin, _sourceId, _boardSource, _serialNumber, _state, _hollow, _schemeType, _info, _is_cloud,
                       _img_type, _boardType, _is_new, _top_stonetime, _category_Id))

}  // namespace records
