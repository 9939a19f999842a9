#pragma once

namespace records {

// The page that a stone is listed on.
enum class EStonePage {
    None,
    Recommend,
    StonePage,
    StoneAll,
    LanscapeAll,
    EnterpriseAll,
    LanscapeDetail,
    LanscapeRecommend,
    StoneAllRecommend,
    StoneAllDetail,
    StoneDetailRecommend,
    EnterStoneDetailRecommend
};

}  // namespace records
