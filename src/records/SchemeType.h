#pragma once

namespace records {

// How boards are laid side by side.
enum class SchemeType {
    Tiling = 0,
    Disorder = 1,
    FourPiece = 2,
    StretchAll = 4,
    CrissCross = 5,
    CrossStitch = 6,
    SeamLess = 7,
    StretchAll_All = 8
};

}  // namespace records
