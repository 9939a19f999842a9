#include "scene/guide/Tutorial.h"

#include "data/VersionUpdateManager.h"
#include "engine/core/Tween.h"
#include "models/ScenePageModel.h"
#include "models/SceneSignals.h"
#include "models/WayBack.h"
#include "net/Arrivals.h"
#include "scene/core/SceneMgr.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Session.h"
#include "util/UserDataModel.h"
#include "util/Util.h"

using namespace engine;
using models::Moment;
using net::Arrival, net::DownloadType;
using ui::ViewManager;
using util::BeginnerGuide, util::UserDataModel;

namespace scene {

namespace {

struct Row {
    GuideStep step;
    ui::BaseUI page;            // the page on which the step is shown
    std::optional<Moment> end;  // ends the step; without it, the step ends as soon as the next step's page is there
    GuideStep next;
    double wait = 0;  // seconds until the step shows: the library slides in first
};

const std::vector<Row>& Rows() {
    using enum GuideStep;
    // The library and the list of schemes lie beside the room.
    static const ui::BaseUI room(ui::Scene3dHomeViewUI().ViewType, ui::UIPriority::THREE_ZONE_ONE);
    static const ui::BaseUI list = ui::SceneDownloadedNewUI(), match = ui::MultiPieceViewUI(),
                            schemes = ui::PaveListViewUI(), scheme = ui::PaveProcessViewUI(),
                            stone = ui::StoneSmallDetailUI(), contact = ui::MineShareInfoUI(), share = ui::ShareUI();
    static const std::vector<Row> rows{
        {StartDownload, list, Moment::RoomAsked, Download},
        {Download, list, Moment::RoomArrived, OpenRoom},
        {Download, list, Moment::RoomMissed, StartDownload},
        {OpenRoom, list, {}, OpenLibrary},
        {OpenLibrary, room, Moment::LibraryOpened, TakeStone},
        {TakeStone, room, Moment::StoneTaken, LayStone, 1},
        {LayStone, room, Moment::StoneLaid, FourPieces},
        {LayStone, room, Moment::StoneReleased, TakeStone},
        {FourPieces, room, Moment::FourPieceLaid, OpenMatching},
        {OpenMatching, room, {}, MatchStone},
        {MatchStone, match, Moment::StoneTaken, MatchFilled, 0.3},
        {MatchStone, match, Moment::StoneMatched, MatchFour},  // the stone's picture came after the finger had gone
        {MatchFilled, match, Moment::StoneMatched, MatchFour},
        {MatchFilled, match, Moment::StoneReleased, MatchStone},
        {MatchFour, match, Moment::FourMatched, MatchSingle},
        {MatchSingle, match, {}, LayMatch},
        {LayMatch, room, Moment::StoneLaid, OpenSchemes},
        {OpenSchemes, room, {}, DownloadScheme},
        {DownloadScheme, schemes, Moment::SchemeArrived, OpenScheme},
        {OpenScheme, schemes, {}, SchemeStone},
        {SchemeStone, scheme, Moment::StoneTaken, SchemeSlot, 1},
        {SchemeSlot, scheme, Moment::SchemeFilled, ApplyScheme},
        {SchemeSlot, scheme, Moment::StoneReleased, SchemeStone},
        {ApplyScheme, scheme, {}, LayScheme},
        {LayScheme, room, Moment::StoneLaid, ShowStones},
        {ShowStones, room, Moment::StonesMarked, OpenStone},
        {ShowStones, room, Moment::NothingMarked, ShareRoom},  // a pattern that covers the wall has no mark to tap
        {OpenStone, room, {}, LeaveStone},
        {LeaveStone, stone, {}, ShareRoom},
        {ShareRoom, room, Moment::RoomShared, ShareContact},
        {ShareContact, contact, {}, Choice},
        {Choice, share, {}, Finished},  // ended by its buttons
    };
    return rows;
}

const Row* Find(GuideStep step) {
    const auto row = std::find_if(Rows().begin(), Rows().end(), [step](const Row& r) { return r.step == step; });
    return row == Rows().end() ? nullptr : &*row;
}

// The next step, if the current one ends as soon as the next one's page is there; else null.
const Row* Turn() {
    const Row* row = Find(Tutorial::Step());
    return row && !row->end ? Find(row->next) : nullptr;
}

// Whether the user comes to the rooms for the first time, without having been led there, and can download the room of
// the tutorial. A user who has been in a room does not need it. Whoever wants to see it again taps 重看新手引导 on the
// sign-in page: that deletes the record of what has been seen.
bool IsNewcomer(const BeginnerGuide& seen) {
    return seen.sceneGuide == 0 && seen.sceneVideo == 0 && !models::followsLink &&
           models::CameFrom() == records::EScenePage::None && util::IsSignedIn() && util::Util::NetAvailable() &&
           data::VersionUpdateManager::IsHeard();
}

void DropSelection() {
    SceneMgr::Select(nullptr);
    SceneMgr::Instance()._operateSystem.SetState(OperateType::None);
}

}  // namespace

Tutorial::Tutorial(QObject* context) : QObject(context) {
    models::practised = DownloadType::None;
    const auto arrive = [this] {
        _arriving.Stop();
        if (models::IsLed()) _arriving = Arrive();
    };
    connect(&ViewManager::Instance(), &ViewManager::closed, this, arrive);
    connect(&ViewManager::Instance(), &ViewManager::opens, this, [this, arrive](const ui::UIType& page) {
        OnOpen(page);
        arrive();
    });
    Events::Add(models::Happened, this, [this](Moment moment) { OnMoment(moment); });
    FollowPackages();
}

GuideStep Tutorial::Step() {
    return GuideStep(Inject<models::IUserModel>()->SceneGuide());
}

void Tutorial::GoTo(GuideStep step) {
    Inject<models::IUserModel>()->SceneGuide = int(step);
    models::practised = step == GuideStep::StartDownload    ? DownloadType::Scene
                        : step == GuideStep::DownloadScheme ? DownloadType::Pave
                                                            : DownloadType::None;
}

void Tutorial::FollowPackages() {
    net::Follow(this, DownloadType::Scene, [this](const QStringList& ids, Arrival now) {
        if (!_room.isEmpty() && !ids.contains(_room)) return;
        OnMoment(now == Arrival::Waiting ? Moment::RoomAsked
                 : now == Arrival::Here  ? Moment::RoomArrived
                                         : Moment::RoomMissed);
    });
    net::FollowArrived(this, DownloadType::Pave, [this](const QString&) { OnMoment(Moment::SchemeArrived); });
}

void Tutorial::OnOpen(const ui::UIType& page) {
    // A user who has left the tutorial in the middle, even by ending the application, has seen enough of it.
    if (page == ui::MainMenuUI().ViewType && Step() != GuideStep::None) GoTo(GuideStep::Finished);
    // If the user opens a room or the house designer before the tutorial has got there, the tutorial ends.
    const bool isWork = page == ui::Scene3dHomeViewUI().ViewType || page == ui::DiyHomeViewUI().ViewType;
    if (isWork && models::IsLed() && Step() < GuideStep::OpenRoom) GoTo(GuideStep::None);
    if (page == ui::SceneDownloadedNewUI().ViewType) Begin();
    if (const Row* next = Turn(); next && next->page.ViewType == page) Lead(next->step);
}

void Tutorial::Begin() {
    const BeginnerGuide seen = UserDataModel::Guide();
    if (IsNewcomer(seen)) {
        GoTo(GuideStep::StartDownload);
        FindRoom();
        return;
    }
    // Users who have finished the tutorial, or left it for more rooms, get the hint when they open the page of stones
    // next.
    const bool hasLearned = Step() == GuideStep::Finished || (Step() == GuideStep::None && seen.sceneGuide > 0);
    if (seen.StoneHint == 0 && hasLearned) UserDataModel::Shown(&BeginnerGuide::StoneHint);
}

Task Tutorial::FindRoom() {
    const auto found = Inject<models::IScenePageModel>()->GetSceneAllList({.source = 3, .limit = 1});
    _room = (co_await found).value(0);
    if (_room.isEmpty()) GoTo(GuideStep::None);
}

// Opens the overlay for the current step, as soon as no film, advert or message lies over its page and nothing moves
// there any more.
Task Tutorial::Arrive() {
    co_await NextFrame{};  // a page may have closed for another one
    GoOn();
    const Row* row = Find(Step());
    if (!row) co_return;
    co_await Seconds{std::max(0.3, row->wait)};
    auto& views = ViewManager::Instance();
    row = Find(Step());
    if (!row || !views.IsOnTop(row->page) || views.GetLastView() == ui::SceneGuideUI().ViewType) co_return;
    if (row->step == GuideStep::StartDownload) UserDataModel::Shown(&BeginnerGuide::sceneGuide);
    if (row->page.ViewType == ui::Scene3dHomeViewUI().ViewType) views.Close(ui::UIPriority::THREE_ZONE_ONE);
    views.OpenSamePriority(ui::SceneGuideUI());
}

void Tutorial::OnMoment(Moment moment) {
    if (!models::IsLed()) return;
    GoOn();
    const auto row =
        std::find_if(Rows().begin(), Rows().end(), [&](const Row& r) { return r.step == Step() && r.end == moment; });
    if (row != Rows().end()) Lead(row->next);
}

// Goes on to the next step if its page is on top: it shows again when the page of the current step has closed.
void Tutorial::GoOn() {
    if (const Row* next = Turn(); next && ViewManager::Instance().IsOnTop(next->page)) Lead(next->step);
}

void Tutorial::Lead(GuideStep to) {
    const Row *from = Find(Step()), *row = Find(to);
    GoTo(to);
    Inject<models::HideSceneGuideSignal2UI>()->Dispatch();
    if (to == GuideStep::DownloadScheme || to == GuideStep::OpenStone) DropSelection();
    if (!row || from->page.ViewType != row->page.ViewType) return;
    const auto show = [to] {
        if (Step() == to) Inject<models::ShowSceneGuideSignal2UI>()->Dispatch();
    };
    row->wait > 0 ? void(Delay(this, row->wait, show)) : show();
}

}  // namespace scene
