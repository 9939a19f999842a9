#pragma once
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "net/Http.h"

namespace tools {

// The favourites among the schemes lie with the account; each row of the device has a mark of its own. `act` "put" adds
// one, "delete" removes it, "list" asks for all.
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

// Each ends with this event: id, and the mark that the row has then.
inline constexpr engine::Event<QString, int> SchemeCollectionResponse{"scheme collection response"};
struct PaveCollectSignal2Cmd : engine::Signal<PaveCollectRequestData> {};
struct WaveGuideCollectSignal2Cmd : engine::Signal<WaveGuideCollectRequestData> {};
// The marks become those of the account.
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
