#pragma once

// Saved designs keep these numbers: none may change.
namespace records {

// The kind of a board; the cut kinds carry a CutInfo, those of borders and waterjet work a ModelProducts.
enum class BoardType {
    DEFAULT = 0,
    WAVE_GUIDE_CORNER = 1,
    WAVE_GUIDE_STRIP = 2,
    Magic = 3,
    WAVE_GUIDE_CS = 4,
    WAVE_GUIDE_MODEL = 5,
    MOSAIC = 6,
    MultiPiece = 7,
    Cut_Tiling = 8,
    Cut_Disorder = 9,
    Cut_Four = 10,
    SSH = 11,
    MultiPiece_SINGLE_TILLING = 71,
    Cut = 100,
    Paving = 101
};

// Where a board comes from: the scene itself, the user's own products, the catalogue, a brand. The pictures of the last
// two lie enciphered on the device.
enum class BoardOrigin { DEFAULT = 0, CUSTOMIZE = 1, COMMON = 2, ENTERPRISE = 3 };
inline bool IsDesImage(BoardOrigin origin) {
    return origin == BoardOrigin::COMMON || origin == BoardOrigin::ENTERPRISE;
}

// The source from which a product of the user's own was made.
enum class BoardSource { DEFAULT = 0, PORDUCT = 1, CUSTOMIZE = 2, PRODUCT_MATERIAL = 3 };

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
