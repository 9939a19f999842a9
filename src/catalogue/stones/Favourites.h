#pragma once
#include "engine/core/Inject.h"
#include "models/StonePageModel.h"
#include "net/Http.h"
#include "records/Collect.h"

// The account's favourite stones. The server stores them; the rows on this device are marked, too.
namespace catalogue {

struct StoneCollectRequest : net::PostRequest<"third_private/productcollect", records::StoneCollectRequestData> {};

// Adds a stone to the favourites, or removes it. The cells show the change at once, and undo it when the server
// refuses.
class StoneCollectCommand : public engine::Command {
    void Execute() override { Hold(Run(Arg<records::StoneCollectRequestData>())); }
    engine::Task Run(records::StoneCollectRequestData request);
    engine::Inject<models::IStonePageModel> _model;
};

using StoneCollectListResponse = net::Reply<std::vector<data::TProductCollect>>;
struct StoneCollectListRequest
    : net::Beside<
          net::PostRequest<"third_private/getproductcollectlist", net::RequestDataBase, StoneCollectListResponse>> {};

// A step after signing in: marks the favourites of this account.
class StoneCollectListCmd : public engine::TaskCommand {
    engine::Task Run() override;
};

}  // namespace catalogue
