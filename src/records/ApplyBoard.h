#pragma once
#include "engine/core/Record.h"
#include "records/BoardType.h"
#include "records/GraniteSettingData.h"

namespace records {

// A board as it is laid on a surface or on a piece of a floor pattern. Sizes are millimetres. Saved designs keep the
// names of its members: none may change.
struct ApplyBoard {
    QString id, sn, name;
    int height = 0, width = 0;
    QString texUrl;  // the local path of its picture
    QString thumb;
    QString hash;  // of a scene's own board: the name of the surface's first picture
    BoardOrigin origin = BoardOrigin::DEFAULT;
    QString sourceId;
    BoardSource boardSource = BoardSource::DEFAULT;
    int hollow = 0;
    BoardType _boardType = BoardType::DEFAULT;
    SchemeType _schemeType = SchemeType::FourPiece;
    QString _info;             // CutInfo or ModelProducts, by kind
    bool isRotateImg = false;  // of StretchAll_All: its own picture is laid as it is
    QString productDir;        // ends in "/"
    int paving_style = 0;      // of StretchAll_All: how the wall is laid
    GraniteSettingData::crossColor crossLineColor = GraniteSettingData::crossColorDark;  // of painted joints
    QString _category_ID;

    // A copy for laying the same product elsewhere, without the values that belong to this one place.
    ApplyBoard Copy() const {
        ApplyBoard copy = *this;
        copy.hash.clear();
        copy.isRotateImg = false;
        copy._category_ID.clear();
        return copy;
    }
    // The id under which the catalogue knows it.
    const QString& BoardId() const {
        const bool made = boardSource == BoardSource::PORDUCT || boardSource == BoardSource::CUSTOMIZE;
        return origin == BoardOrigin::CUSTOMIZE && made ? sourceId : id;
    }
};
BOOST_DESCRIBE_STRUCT(ApplyBoard, (),
                      (id, sn, name, height, width, texUrl, thumb, hash, origin, sourceId, boardSource, hollow,
                       _boardType, _schemeType, _info, isRotateImg, productDir, paving_style, crossLineColor,
                       _category_ID))

}  // namespace records
