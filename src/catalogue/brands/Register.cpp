#include "catalogue/Register.h"

#include "catalogue/brands/DownloadEnterpriseUnlockView.h"
#include "catalogue/brands/DownloadPageView.h"
#include "catalogue/brands/EnterpriseDetailView.h"
#include "catalogue/brands/EnterpriseView.h"
#include "catalogue/brands/ItemDazIde.h"
#include "catalogue/brands/Slabs.h"
#include "catalogue/brands/StoneCollectLandscapeView.h"
#include "catalogue/brands/StoneLandscapeDetailView.h"
#include "catalogue/brands/WordStone.h"
#include "engine/ui/Templates.h"
#include "models/DiySignals.h"
#include "models/PageState.h"
#include "models/SceneSignals.h"
#include "models/StoneSignals.h"
#include "models/WayBack.h"
#include "util/AppConst.h"

using namespace engine;
using models::PageState;

namespace catalogue {

namespace {

// Fetches data that the home page needs when it opens, and keeps it for the next time. If it runs twice, the first
// answer is ignored.
template <class TRequest, class TNotice, auto& kept>
class FetchCmd : public TaskCommand {
    Task Run() override {
        static int last = 0;
        const int turn = ++last;
        const auto reply = co_await net::Ask<TRequest>();
        if (turn != last) co_return;
        if (reply.status != 0 && !reply.SessionEnded()) {
            kept = reply.data;
            _notice->Dispatch(reply.data);
        } else if constexpr (requires { kept.value_or(reply.data); }) {
            // So that the page no longer waits for the options.
            _notice->Dispatch(kept.value_or(decltype(reply.data)()));
        }
    }
    Inject<TNotice> _notice;
};
using DazIdeAllDataRequestCmd = FetchCmd<DazIdeAllDataRequest, DazIdeAllDataSignal2UI, PageState::dazIdeProducts>;
using DazIdeQuickFilterRequestCmd =
    FetchCmd<DazIdeQuickFilterRequest, DazIdeQuickFilterListSignal2UI, PageState::quickFilter>;

// Sends a request with a text, such as the id of a slab. If it runs twice, the first answer is ignored.
template <class TRequest, class TNotice>
class AskCmd : public Command {
    void Execute() override { Hold(Run(Arg<QString>())); }
    Task Run(QString text) {
        static int last = 0;
        const int turn = ++last;
        const auto reply = co_await net::Ask<TRequest>(text);
        if (reply.status != 1 || turn != last) co_return;
        if constexpr (requires { reply.data; })
            _notice->Dispatch(reply.data);
        else
            _notice->Dispatch();
    }
    Inject<TNotice> _notice;
};
using DazIdeDetailPagesRequestCmd = AskCmd<DazIdeDetailPagesRequest, DazIdeDetailPagesSignal2UI>;
using DazIdeSearchForRequestCmd = AskCmd<DazIdeSearchRequest, DazIdeSearchForSignal2UI>;

// Opens the photo of the user's own room from the card of a brand, to lay the brand's stones there.
class EnterpriseProductDownloadCmd : public Command {
    void Execute() override {
        const auto open = [] { Inject<models::DiyOpenSignal2Cmd>()->Dispatch(models::kPhotoOfRoom); };
        if (!util::AppConst::InScene) return open();
        models::AskToLeaveRoom([open] {
            Inject<models::SceneQuitSignal2Cmd>()->Dispatch();
            open();
        });
    }
};

}  // namespace

void BindBrands(Context& context) {
    Templates::Register<ItemDazIde>("ItemDazIdeBase");
    Templates::RegisterFile("ItemDazIde", QStringLiteral("UI/HomePage/StonePage/Item/ItemDazIde.qml"));
    BindPage<StoneLandscapeDetailView, StoneLandscapeDetailMediator>(context, "DazIdeDetailBase");
    Templates::RegisterFile("SlabPage", QStringLiteral("UI/HomePage/StonePage/Item/SlabPage.qml"));
    BindPage<StoneCollectLandscapeView, StoneCollectLandscapeMediator>(context, "StoneCollectLandscapeBase");
    BindPage<EnterpriseView, EnterpriseMediator>(context, "EnterpriseBase");
    Templates::RegisterFile("SearchInput", QStringLiteral("UI/HomePage/StonePage/Item/SearchInput.qml"));
    context.BindCommands<models::DazIdeAllDataSiganal2Cmd, DazIdeAllDataRequestCmd>();
    context.BindCommands<models::DazIdeQuickFilterListSignal2Cmd, DazIdeQuickFilterRequestCmd>();
    context.BindCommands<models::DazIdeDetailPagesSignal2Cmd, DazIdeDetailPagesRequestCmd>();
    context.BindCommands<models::DazIdeSearchForSignal2Cmd, DazIdeSearchForRequestCmd>();
    context.BindCommands<models::EnterpriseProductDownloadSignal2Cmd, EnterpriseProductDownloadCmd>();
    BindShowcase(context);
    BindUnlock(context);
    BindCentres(context);
    BindWordStones(context);
}

}  // namespace catalogue
