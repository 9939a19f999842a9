#pragma once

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

}  // namespace records
