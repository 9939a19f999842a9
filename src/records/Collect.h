#pragma once
#include "engine/core/Record.h"

// Requests to set or take back a favourite, as cells make them and the server gets them. A field that is missing in the
// list below its record is for the cell alone.
namespace records {

struct StoneCollectRequestData {
    QString prod_id;
    int collect = 0;
    int _usePage = 0;  // as in the product's row
};
BOOST_DESCRIBE_STRUCT(StoneCollectRequestData, (), (prod_id, collect))

struct SceneCollectionRequestData {
    QString action;  // "collection", "cancel" or "sync"
    QString sceneId, syncTime = QStringLiteral("0");
    int isCollect = 0;  // as it was before
};
BOOST_DESCRIBE_STRUCT(SceneCollectionRequestData, (), (action, sceneId, syncTime))

}  // namespace records
