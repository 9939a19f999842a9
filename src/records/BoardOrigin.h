#pragma once

namespace records {

// Where a board comes from: the scene itself, the user's own products, the catalogue, a brand. The pictures of the last
// two lie enciphered on the device.
enum class BoardOrigin { DEFAULT, CUSTOMIZE, COMMON, ENTERPRISE };
inline bool IsDesImage(BoardOrigin origin) {
    return origin == BoardOrigin::COMMON || origin == BoardOrigin::ENTERPRISE;
}

}  // namespace records
