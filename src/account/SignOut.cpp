#include "account/Operations.h"
#include "account/Register.h"
#include "data/Delete.h"
#include "data/Owners.h"
#include "data/Where.h"
#include "engine/platform/Preference.h"
#include "engine/platform/Reports.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "models/PageState.h"
#include "models/SceneSignals.h"
#include "models/UserModel.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "ui/WaitingMask.h"
#include "util/FileUtil.h"
#include "util/Session.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using namespace engine;
using namespace models;

namespace account {

namespace {

// Scenes of the account must not count as new for the next user.
void ClearNewMarks() {
    Inject<SceneSeeSignal2Cmd>()->Dispatch(records::ENewPage::SceneCustom);
}

void ShowScenes() {
    ClearNewMarks();
    Inject<EnterHomePageSignal4Cmd>()->Dispatch(records::MainMenuType::SCENE);
}

// The ways of signing out that need the server's consent. A guest is asked to sign in instead.
template <class TRequest, Name title>
class AskedSignOutCmd : public Command {
    void Execute() override {
        if (!util::IsSignedIn())
            _guest->Dispatch();
        else
            Hold(Run());
    }
    // A cover prevents the user from beginning something that a late answer would take away. If he closes the cover, he
    // may sign out in another way, and somebody else may sign in: that user is not told about this request.
    Task Run() {
        const util::Session session;
        const QString account = util::Viewer();
        const auto now = [] { return int(util::TimeUtil::GetTimeStamp(true)); };
        const int asked = now();
        const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, QStringLiteral("正在退出…"));
        net::ResponseBase reply;
        {
            const util::SigningOut running;
            for (int tries = 0; tries < 2 && session.Lasts(); ++tries) {
                reply = co_await net::Ask<TRequest>();
                if (!Unanswered(reply)) break;
                if (reply.message == net::kUnsure) _unheard = session;
            }
        }
        // If the first answer got lost, the second request finds that the session has ended, which means success. This
        // does not hold for deleting an account, as nobody knows whether that has happened.
        constexpr bool isOut = std::is_same_v<TRequest, LogoutRequest>;
        if (isOut && reply.SessionEnded() && _unheard && _unheard->Lasts()) reply.status = 1;
        const bool lasts = session.Lasts();
        if (reply.status == 1) {
            const auto forgotten = lasts ? EndSession(*_user) : Async<bool>();
            // Work that was open when a session ended still belongs to the user, unless his account was deleted.
            if (util::Viewer().isEmpty() && util::Author() == account && !(isOut && authorsWork)) _user->ForgetAuthor();
            if (!account.isEmpty()) co_await DeleteRows(account, lasts ? now() : asked);
            if (lasts) co_await forgotten;
        }
        const bool waits = ui::Uncover(mask);
        if (reply.status == 1) {
            if (lasts && !util::IsSignedIn()) Done(waits);
        } else if (lasts && reply.SessionEnded()) {
            // Tells the user even if he has closed the cover: else he would stay signed in here for the next one.
            net::TellSessionEnded(reply.message);
        } else if (!lasts || !waits) {
            Fail();
        } else {
            // Says that the user may try again, which does no harm.
            if (Unanswered(reply)) reply.message = net::kNoConnection;
            ShowRefusal(QString::fromUtf8(title.text), reply);
        }
    }
    // Deletes the account's rows up to this time. Signing out alone deletes none: they stay on the device until the
    // account signs in again. Whoever has the number later may have made something, too, but after this time.
    virtual Task DeleteRows(QString, int) { co_return; }
    virtual void Done(bool waits) = 0;
    Inject<LogoutSignal2UI> _guest;
    static inline std::optional<util::Session> _unheard;  // a session that may have ended, as no answer came

 protected:
    Inject<IUserModel> _user;
};

class LogoutCmd : public AskedSignOutCmd<LogoutRequest, "安全退出"> {
    void Done(bool waits) override {
        PageState::ScenesDisorder = PageState::WallScenesDisorde = true;
        waits ? ShowScenes() : ClearNewMarks();  // else he has closed the cover, and goes on as a guest
    }
};

// The deleted accounts, and the time until which each existed. An entry is kept until all data of the account is
// deleted from this device, as the application may end before that.
const Preference<QMap<QString, int>> kDeleted{"deleted_accounts"};

// Deletes rows of an account, and their folders below `root`.
template <class Row>
Task DeleteOwn(QObject* owner, QString account, int until, QString root) {
    data::Where own;
    own.Add("_owner = ? and created_at <= ?", {account, until});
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

Task LeaveRooms(QObject* owner, QString account) {
    data::Where own;
    own.Add(data::kAmongOwners, {account});
    const QStringList rooms = co_await own.Ids<data::TScene>();
    co_await data::LeaveOwners(owner, rooms, account);
}

void ForgetReports(const QString& account) {
    using util::FileUtil;
    QByteArrayList lines = FileUtil::ReadByte(Analytics::File()).split('\n');
    if (lines.removeIf([name = account.toUtf8()](const QByteArray& line) { return line.contains(name); }) > 0)
        FileUtil::SaveFile(Analytics::File(), lines.join('\n'));
}

// Deletes all data of the account from this device. A later owner of the number finds nothing of it, but keeps what he
// has made since. The pictures of houses are deleted at the next start.
Task DeleteAccount(QObject* owner, QString account) {
    using util::Util;
    const int until = kDeleted().value(account);
    ForgetReports(account);
    std::vector<Task> all;
    all.push_back(DeleteOwn<data::TCustomizeProduct>(owner, account, until, Util::CustomizeProductPath()));
    all.push_back(DeleteOwn<data::TSceneSavedCase>(owner, account, until, Util::SceneSavedPath()));
    all.push_back(DeleteOwn<data::TSceneShareCase>(owner, account, until, Util::SceneSharePath()));
    if (util::Viewer() != account) all.push_back(LeaveRooms(owner, account));
    for (const Task& deleting : all) co_await deleting;
    // With a full disk, the changes above may have failed. If they fail here again, the next start repeats them.
    auto& database = data::SqlMgr::Instance();
    const bool isGone = Guard(&database, "deleted account", [&] {
        for (const char* table : {"TCustomizeProduct", "TSceneSavedCase", "TSceneShareCase", "THouseDesign"}) {
            database.Connection().Execute(
                QStringLiteral("delete from %1 where _owner = ? and created_at <= ?").arg(QLatin1String(table)),
                {account, until});
        }
    });
    if (!isGone) co_return;
    auto deleted = kDeleted();
    deleted.remove(account);
    kDeleted = deleted;
}

class CancellationCmd : public AskedSignOutCmd<CancellationRequest, "注销"> {
    Task DeleteRows(QString account, int until) override {
        auto deleted = kDeleted();
        deleted[account] = until;
        kDeleted = deleted;
        if (!util::IsSignedIn() && _user->LocalUserInfo().Account == account) {
            _user->SetLocalUserInfo({.UserId = kNobody});  // so that the sign-in page does not offer the number
            _user->TempAccount.clear();
        }
        co_await DeleteAccount(this, account);
    }
    void Done(bool waits) override {
        const QString title = QStringLiteral("已完成注销申请");
        if (waits) {
            ui::TipsBox::CreatTipbox(QStringLiteral("工作人员将在3-5个工作日内处理你的申请，并清空账号数据。"), title,
                                     ShowScenes, {}, {}, QStringLiteral("知道了"));
        } else {
            ClearNewMarks();
            ui::Tips::Create(ui::TipsType::MESSAGE_HINT, title);  // explains why his things disappear from the screen
        }
    }
};

// Called when the session has ended elsewhere.
class LogoutOtherCmd : public Command {
    void Execute() override {
        const bool isHis = !util::Viewer().isEmpty();
        EndSession(*_user);
        ClearNewMarks();
        // Other open pages and message boxes may belong to this user, so they are closed. But open work stays for him.
        if (isHis && !authorsWork) {
            while (auto box = FirstOfType<ui::TipsBox>(Stage::Current()->Overlay())) Destroy(box);
            Inject<EnterHomePageSignal4Cmd>()->Dispatch(_user->CurMenu);
        }
        ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
    }
    Inject<IUserModel> _user;
};

// Asks whether the session still exists. If it has ended, Http tells the user; nothing else in the answer matters.
class HeartBeatCmd : public Command {
    void Execute() override {
        static int asked = 0;
        ++asked;
        net::Ask<HeartBeatRequest>().Then([](const net::ResponseBase& reply) {
            if (--asked == 0 && !Unanswered(reply)) net::endNotice.clear();
        });
    }
};

}  // namespace

void BindSignOut(Context& context) {
    context.BindCommands<LogoutSignal2Cmd, LogoutCmd>();
    context.BindCommands<LogoutOtherSignal2Cmd, LogoutOtherCmd>();
    context.BindCommands<CancellationSignal2Cmd, CancellationCmd>();
    context.BindCommands<HeartBeatSignal4Cmd, HeartBeatCmd>();
    Inject<CommonDataLoadSignal4UI>()->AddListener(&context, [&context] {
        for (const QString& account : kDeleted().keys()) DeleteAccount(&context, account);
    });
}

}  // namespace account
