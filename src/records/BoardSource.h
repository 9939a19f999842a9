#pragma once

namespace records {

// What a product of the user's own was made from.
enum class BoardSource { DEFAULT, PORDUCT, CUSTOMIZE, PRODUCT_MATERIAL };

}  // namespace records
