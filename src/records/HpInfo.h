#pragma once
#include <QUuid>
#include <memory>

#include "records/MeshInfo.h"

// Floor patterns: medallions, borders and single tiles that are placed on a surface. Saved designs keep the names of
// members and the numbers of kinds: none may change.
namespace records {

enum class HpType { Single = 0, One = 1, Two = 2, Three = 3, Four = 4, Five = 5, Six = 6, PinHua = 7, HuaPian = 8 };

// The settings of one pattern. Sizes are millimetres.
struct HpData {
    QString guid = QUuid::createUuid().toString(QUuid::WithoutBraces);
    float width = 2000, height = 2000;
    bool isSingle = false, isRatio = false;
    HpType type = HpType::Single;
    int cornerWidth = 200;
    int outSquareWidth = 200, outSquareWidth2 = 200, outSquareWidth3 = 200;  // outer, middle and inner band
    QString processId;                                                       // the scheme that it was made from
    int count = 0;                                                           // product blocks of that scheme
    QString caseId, customizeId;
    SchemeType schemeType = SchemeType::Tiling;
    BoardType boardType = BoardType::DEFAULT;

    HpData Clone() const {
        HpData copy = *this;
        copy.guid = HpData().guid;
        copy.count = 0;
        return copy;
    }
};
BOOST_DESCRIBE_STRUCT(HpData, (),
                      (guid, width, height, isSingle, isRatio, type, cornerWidth, outSquareWidth, outSquareWidth2,
                       outSquareWidth3, processId, count, caseId, customizeId, schemeType, boardType))

// One placed pattern. The settings are the pattern's own record: panels edit it in place.
struct HpInfo {
    std::shared_ptr<HpData> hpData;
    QVector3D position, angle;     // in the world: metres, degrees
    QMap<QString, MeshInfo> dict;  // by piece name
};
BOOST_DESCRIBE_STRUCT(HpInfo, (), (hpData, position, angle, dict))

}  // namespace records
