#include "account/Register.h"
#include "data/SqlMgr.h"
#include "models/AccountSignals.h"
#include "models/PageState.h"
#include "models/UserModel.h"
#include "net/Http.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/TimeUtil.h"

// Two requests that run in the background: one fetches the server's notices, the other reports what users do.
namespace account {

using namespace engine;

struct Notify {
    QString title, date, message;
};
BOOST_DESCRIBE_STRUCT(Notify, (), (title, date, message))
struct NotifyInfo {
    int timestamp = 0;
    std::vector<Notify> list;
};
BOOST_DESCRIBE_STRUCT(NotifyInfo, (), (timestamp, list))
using NotifyInfoResponse = net::Reply<std::optional<NotifyInfo>>;
struct NotifyInfoRequstData {
    int timestamp;
};
BOOST_DESCRIBE_STRUCT(NotifyInfoRequstData, (), (timestamp))
struct NotifyInfoRequest
    : net::Beside<net::PostRequest<"Third/getnotifyinfo", NotifyInfoRequstData, NotifyInfoResponse>> {};

struct buriedPoint {
    QString act_type, act_tag, act_name, act_time, act_trace_id;
    std::optional<QString> item_id;
    QString act_value;
};
BOOST_DESCRIBE_STRUCT(buriedPoint, (), (act_type, act_tag, act_name, act_time, act_trace_id, item_id, act_value))
struct buriedPointRequestData {
    QString data;
};
BOOST_DESCRIBE_STRUCT(buriedPointRequestData, (), (data))
struct buriedPointRequest
    : net::Told<net::PostRequest<"app-statistical-data-upload/upload-v1", buriedPointRequestData>> {};

namespace {

class NotifyInfoCmd : public TaskCommand {
    Task Run() override {
        const NotifyInfoResponse reply = co_await net::Ask<NotifyInfoRequest>(int(_user->NotifyTimestamp()));
        if (reply.status != 1 || !reply.data) co_return;
        _user->NotifyTimestamp = reply.data->timestamp;
        const std::vector<Notify>& notices = reply.data->list;
        if (notices.empty()) co_return;
        // A date that cannot be read gives 0, and the notice counts as new.
        const int newest = util::TimeUtil::DateTimeToUnixTimestamp2(notices.front().date);
        if (newest > 0 && newest == util::AppConst::MessageUpdateTime()) co_return;
        util::AppConst::MessageUpdateTime = newest;
        _user->NotifyHasNew = 1;
        for (const Notify& notice : notices) {
            data::TNotify row;
            row.id = util::FileUtil::GenerateGuid();
            row.name = notice.title;
            row.message = notice.message;
            row.date = notice.date;
            data::SqlMgr::Instance().InsertOrReplace(row);
        }
        Inject<models::MineNotifyCloseSignal2UI>()->Dispatch();
    }
    Inject<models::IUserModel> _user;
};

// Sends one event at once; it is not repeated if it gets lost. The sender has stored the details in PageState before.
class buriedPointCmd : public Command {
    void Execute() override {
        using models::PageState;
        const bool enter = Arg<bool>();
        buriedPoint point{enter ? QStringLiteral("1") : QStringLiteral("2"),
                          Arg<QString>(),
                          PageState::actName,
                          QString::number(Arg<int>()),
                          {},
                          {},
                          {}};
        if (enter)
            point.item_id = PageState::item_id;
        else
            point.act_value = QString::number(std::max(0, PageState::actValue.toInt()));
        PageState::item_id.clear();
        PageState::actValue.clear();
        const QJsonArray list{ToJson(point)};
        net::Ask<buriedPointRequest>(QString::fromUtf8(QJsonDocument(list).toJson(QJsonDocument::Compact)));
    }
};

}  // namespace

void BindReports(Context& context) {
    context.BindCommands<models::NotifyInfoSignal2Cmd, NotifyInfoCmd>();
    context.BindCommands<models::BuriedPointSignal2Cmd, buriedPointCmd>();
}

}  // namespace account
