#pragma once

namespace records {

// The processing tool that is open, or that made a product.
enum class ProductProcessType { Null, Pave, Piece, Cut, WaveGuide };

}  // namespace records
