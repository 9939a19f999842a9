#pragma once

namespace records {

// The look of a joint.
enum class GapType { None, Flat, Bevel, Notch };

}  // namespace records
