#pragma once

namespace records {

// The entries of the mine page.
enum class MineMenuType {
    None,
    UserInfo,
    Account,
    Online,
    Setting,
    Message,
    Introduce,
    Cloud,
    ShareCase,
    ShareRecord,
    MyOrder
};

}  // namespace records
