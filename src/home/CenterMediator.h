#pragma once
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "models/SceneSignals.h"
#include "models/StonePageModel.h"
#include "models/UserModel.h"
#include "net/DownloadTasks.h"

namespace home {

// The event router. Cells, panels and services send events about the user's wishes and about finished work. For each
// event, this class starts the command that handles it, and first asks the user to sign in if that is needed. It lives
// as long as its context, so that it receives the events of all pages.
class CenterMediator : public QObject {
    Q_OBJECT
 public:
    explicit CenterMediator(engine::Context& context);

 private:
    template <class... A>
    void On(const engine::Event<A...>& event, std::type_identity_t<std::function<void(A...)>> listener) {
        engine::Events::Add(event, this, std::move(listener));
    }
    // Forwards the event to the signal S with the same values. S starts a command or informs the pages.
    template <class S, class... A>
    void Pass(const engine::Event<A...>& event) {
        On(event, [signal = engine::Inject<S>().Get()](A... values) { signal->Dispatch(values...); });
    }

    void RouteStones();
    void RouteBrands();
    void RouteScenes();
    void RouteShares();
    void RouteDownloads();
    void RouteUploads();
    void RouteSession();
    void StartClocks();

    bool SignedIn(records::ELoginMessage message) { return _user->CheckPower(records::EPowerType::Register, message); }

    void OpenScene(const models::ScenePtr& scene);
    void OpenSavedDesign(const data::SceneSaved& design);
    void ShareAgain();
    void Download(net::DownloadType type, const models::RowPtr& row);
    void TellFailure(net::DownloadType kind, const char* name);
    engine::Task DownloadBrand(data::TEnterprise brand);
    engine::Task DeleteBrand(data::TEnterprise brand);
    void EndOfUpload(const QString& id, int status);

    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::IStonePageModel> _stones;
    int _offline = 0;                              // minutes without network
    QMap<net::DownloadType, QStringList> _failed;  // failed packages of which the user has not been told yet
};

}  // namespace home
