#pragma once
#include "net/Http.h"

namespace ai {

// The parameters for making a picture: the user's description and the shape of the picture. The server has the photos
// from their upload.
struct AiParameter {
    QString aspectRatio, model, imageSize, prompt;
};
BOOST_DESCRIBE_STRUCT(AiParameter, (), (aspectRatio, model, imageSize, prompt))
struct AiAppResponese : net::ResponseBase {
    QString URL;
};
BOOST_DESCRIBE_STRUCT(AiAppResponese, (net::ResponseBase), (URL))
struct AiAppRequest : net::PostRequest<"", AiParameter, AiAppResponese> {};

}  // namespace ai
