#pragma once
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "net/Http.h"

namespace tools {

// Favourite schemes are stored for the account; the rows on the device are marked, too. `act`: "put" adds a favourite,
// "delete" removes it, "list" asks for all.
struct PaveCollectRequestData {
    std::optional<QString> id;
    QString act;
};
BOOST_DESCRIBE_STRUCT(PaveCollectRequestData, (), (id, act))
using WaveGuideCollectRequestData = PaveCollectRequestData;

using PaveCollectListResponse = net::ResourceListResponse;
using WaveGuideCollectResponse = net::ResourceListResponse;
struct PaveCollectRequest
    : net::PostRequest<"third_private/paveCollect", PaveCollectRequestData, PaveCollectListResponse> {};
struct PaveCollectListRequest
    : net::Beside<net::PostRequest<"third_private/getpavecollectlist", net::RequestDataBase, PaveCollectListResponse>> {
};
struct WaveGuideCollectRequest
    : net::PostRequest<"third_private/waveguideCollect", WaveGuideCollectRequestData, WaveGuideCollectResponse> {};

// Sent after each request that adds or removes a favourite: id, and the mark that the row has now.
inline constexpr engine::Event<QString, int> SchemeCollectionResponse{"scheme collection response"};
struct PaveCollectSignal2Cmd : engine::Signal<PaveCollectRequestData> {};
struct WaveGuideCollectSignal2Cmd : engine::Signal<WaveGuideCollectRequestData> {};
// Fetches the favourites of the account, and marks the rows accordingly.
struct SchemeCollectListSignal2Cmd : engine::Signal<> {};
struct SchemeCollectListSignal2UI : engine::Signal<> {};

class PaveCollectCmd : public engine::Command {
    Q_OBJECT
    void Execute() override;
};

class WaveGuideCollectCmd : public engine::Command {
    Q_OBJECT
    void Execute() override;
};

class PaveCollectListCmd : public engine::TaskCommand {
    Q_OBJECT
    engine::Task Run() override;
    engine::Inject<models::IProcessModel> _model;
};

class WaveGuideCollectListCmd : public engine::TaskCommand {
    Q_OBJECT
    engine::Task Run() override;
    engine::Inject<models::IProcessModel> _model;
};

}  // namespace tools
