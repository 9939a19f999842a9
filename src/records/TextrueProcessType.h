#pragma once

namespace records {

// Quarter turns and mirror images of a picture: clockwise, counter-clockwise, left for right, top for bottom.
enum class TextrueProcessType { Default, CW90, CW180, CCW90, LR, UD };

}  // namespace records
