#pragma once
#include "engine/core/Inject.h"
#include "models/StonePageModel.h"
#include "net/Http.h"
#include "records/Collect.h"

// The account's favourite stones. The server has them; the rows on this device carry their marks.
namespace catalogue {

struct StoneCollectRequest : net::PostRequest<"third_private/productcollect", records::StoneCollectRequestData> {};

// Makes a stone a favourite, or takes that back. The cells show it already; when the server refuses, they go back.
class StoneCollectCommand : public engine::Command {
    void Execute() override { Hold(Run(Arg<records::StoneCollectRequestData>())); }
    engine::Task Run(records::StoneCollectRequestData request);
    engine::Inject<models::IStonePageModel> _model;
};

using StoneCollectListResponse = net::Reply<std::vector<data::TProductCollect>>;
struct StoneCollectListRequest
    : net::Beside<
          net::PostRequest<"third_private/getproductcollectlist", net::RequestDataBase, StoneCollectListResponse>> {};

// A step after signing in: the marks of this account.
class StoneCollectListCmd : public engine::TaskCommand {
    engine::Task Run() override;
};

}  // namespace catalogue
