#pragma once
#include "net/Http.h"

namespace ai {

// What a picture is made of: the words of the user and its shape. The server knows the photos from their upload.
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
