#pragma once
#include "net/RequestBase.h"
#include "records/Account.h"

namespace models {

// The reply to an upload of one of the user's own stones: it says how much room is left in the cloud.
struct CutomStoneUploadResponse : net::ResponseBase {
    static constexpr int kFull = 6101;  // the status when the cloud has no room for it
    std::optional<records::CloudStorage> data;
};
BOOST_DESCRIBE_STRUCT(CutomStoneUploadResponse, (net::ResponseBase), (data))

}  // namespace models
