#include "account/Operations.h"
#include "account/Register.h"
#include "data/Delete.h"
#include "data/Where.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "models/PageState.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "ui/WaitingMask.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using namespace models;

namespace account {

namespace {

// The account's own scenes are not new to whoever comes next.
void ClearNewMarks() {
    Inject<SceneSeeSignal2Cmd>()->Dispatch(records::ENewPage::SceneCustom);
}

// He has closed the cover and done something else since, and does so as a guest.
void GoOnAsGuest() {
    ClearNewMarks();
    Inject<LoginExitSignal4UI>()->Dispatch();
}

void ShowScenes() {
    ClearNewMarks();
    Inject<EnterHomePageSignal4Cmd>()->Dispatch(records::MainMenuType::SCENE);
}

// The ways that the server has to agree to. A guest is asked to sign in instead.
template <class TService, Name title>
class AskedSignOutCmd : public Command {
    void Execute() override {
        if (_user->LocalUserInfo().IsTravel)
            _guest->Dispatch();
        else
            Hold(Run());
    }
    // Nobody begins anything that a late answer would take away. Who has closed the cover may have left in another way
    // by then, and somebody else may be here: he hears nothing of it.
    Task Run() {
        const util::Session session;
        const QString account = util::Viewer();
        const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, QStringLiteral("正在退出…"));
        net::ResponseBase reply;
        {
            const util::SigningOut running;
            for (int tries = 0; tries < 2 && session.Lasts(); ++tries) {
                reply = co_await TService::Request();
                if (!Unanswered(reply)) break;
                if (reply.message == net::kUnsure) _unheard = session;
            }
        }
        // Only the answer had got lost: there is no such session any more.
        if (reply.SessionEnded() && _unheard && _unheard->Lasts()) reply.status = 1;
        const bool lasts = session.Lasts();
        if (reply.status == 1) {
            const auto forgotten = lasts ? EndSession(*_user) : Async<bool>();
            // What he has opened since he asked stays his.
            if (util::Author() == account && !authorsWork) _user->ForgetAuthor();
            if (!account.isEmpty()) co_await DeleteRows(account);
            if (lasts) co_await forgotten;
        }
        const bool waits = ui::Uncover(mask);
        if (reply.status == 1) {
            if (lasts && _user->LocalUserInfo().IsTravel) Done(waits);
        } else if (lasts && reply.SessionEnded()) {
            net::TellSessionEnded(reply.message);  // also to who has closed the cover: he would stay for the next one
        } else if (!lasts || !waits) {
            Fail();
        } else {
            if (Unanswered(reply)) reply.message = net::kNoConnection;  // who asks once more does no harm
            ShowRefusal(QString::fromUtf8(title.text), reply);
        }
    }
    // What belongs to an account stays on the device until it signs in again.
    virtual Task DeleteRows(QString) { co_return; }
    virtual void Done(bool waits) = 0;
    Inject<LogoutSignal2UI> _guest;
    static inline std::optional<util::Session> _unheard;  // perhaps ended, without an answer

 protected:
    Inject<IUserModel> _user;
};

class LogoutCmd : public AskedSignOutCmd<LogoutService, "安全退出"> {
    void Done(bool waits) override {
        PageState::ScenesDisorder = PageState::WallScenesDisorde = true;
        waits ? ShowScenes() : GoOnAsGuest();
    }
};

// Rows of an account, with their folders below `root`.
template <class Row>
Task DeleteOwn(QObject* owner, QString account, QString root) {
    data::Where own;
    own.Add("_owner = ?", {account});
    const QStringList ids = co_await own.Ids<Row>();
    const auto forget = [owner](QStringList some) {
        return data::ChangeOwn(owner, some, [](const QStringList& few) {
            const QString change =
                QStringLiteral("delete from %1 where id = ?").arg(QLatin1String(data::TableOf<Row>().name));
            for (const QString& id : few) data::SqlMgr::Instance().Execute(change, {id});
        });
    };
    co_await data::Delete(owner, ids, forget, root);
}

class CancellationCmd : public AskedSignOutCmd<CancellationService, "注销"> {
    // Whoever gets the number next finds nothing of it, and it is offered to nobody. The pictures of houses go at the
    // next start.
    Task DeleteRows(QString account) override {
        using util::Util;
        if (const auto user = _user->LocalUserInfo(); user.IsTravel && user.Account == account) {
            _user->SetLocalUserInfo({.UserId = kNobody, .IsTravel = true});
            _user->TempAccount.clear();
        }
        if (util::Author() == account) _user->ForgetAuthor();
        const Task all[] = {DeleteOwn<data::TCustomizeProduct>(this, account, Util::CustomizeProductPath()),
                            DeleteOwn<data::TSceneSavedCase>(this, account, Util::SceneSavedPath()),
                            DeleteOwn<data::TSceneShareCase>(this, account, Util::SceneSharePath()),
                            DeleteOwn<data::TScene>(this, account, Util::ScenePath())};
        data::SqlMgr::Instance().Execute(QStringLiteral("delete from THouseDesign where _owner = ?"), {account});
        for (const Task& deleting : all) co_await deleting;
    }
    void Done(bool waits) override {
        const QString title = QStringLiteral("已完成注销申请");
        if (waits) {
            ui::TipsBox::CreatTipbox(QStringLiteral("工作人员将在3-5个工作日内处理你的申请，并清空账号数据。"), title,
                                     ShowScenes, {}, {}, QStringLiteral("知道了"));
        } else {
            GoOnAsGuest();
            ui::Tips::Create(ui::TipsType::MESSAGE_HINT, title);  // what was his is gone from here
        }
    }
};

// The session has ended elsewhere.
class LogoutOtherCmd : public Command {
    void Execute() override {
        const bool isHis = !util::Viewer().isEmpty();
        EndSession(*_user);
        ClearNewMarks();
        // What else lies open may be his, too, and so may its questions. His work waits for him.
        if (isHis && !authorsWork) {
            while (auto box = FirstOfType<ui::TipsBox>(Stage::Current()->Overlay())) Destroy(box);
            Inject<EnterHomePageSignal4Cmd>()->Dispatch(_user->CurMenu);
        }
        ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
    }
    Inject<IUserModel> _user;
};

// An ended session is told by the request road; nothing else of the answer matters.
class HeartBeatCmd : public Command {
    void Execute() override { HeartBeatService::Request(); }
};

}  // namespace

void BindSignOut(Context& context) {
    context.BindCommands<LogoutSignal2Cmd, LogoutCmd>();
    context.BindCommands<LogoutOtherSignal2Cmd, LogoutOtherCmd>();
    context.BindCommands<CancellationSignal2Cmd, CancellationCmd>();
    context.BindCommands<HeartBeatSignal4Cmd, HeartBeatCmd>();
}

}  // namespace account
