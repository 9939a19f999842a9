#pragma once
#include "net/RequestBase.h"
#include "records/Account.h"

namespace models {

// The reply to an upload of one of the user's own stones: what is left of the room in the cloud.
struct CutomStoneUploadResponse : net::ResponseBase { std::optional<records::CloudStorage> data; };
BOOST_DESCRIBE_STRUCT(CutomStoneUploadResponse, (net::ResponseBase), (data))

}  // namespace models
