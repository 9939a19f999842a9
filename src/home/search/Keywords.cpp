/*
 * Fetches suggested words into the search model and formats the report of a search. Both commands
 * change the model only after a reply with status 1 that has data, so the former words survive a
 * failed request.
 */
#include "home/search/Keywords.h"

#include "util/TimeUtil.h"
#include "util/Util.h"

using namespace engine;

namespace home {

QString SearchLog(const QString& key) {
    const QByteArray list = QJsonDocument(QJsonArray{key}).toJson(QJsonDocument::Compact);  // escapes the key: ["key"]
    const int time = util::TimeUtil::DateTimeToUnixTimestamp(QDateTime::currentDateTime());
    // Both values go into one arg call, so a "%2" typed by the user stays as it is.
    return QStringLiteral(R"([{"keyword":%1,"stime":%2,"counts":1}])")
        .arg(QString::fromUtf8(list.mid(1, list.size() - 2)), QString::number(time));
}

Task SearchGlobalKeySyncCmd::Run() {
    if (!util::Util::NetAvailable()) co_return;
    const SearchGlobalKeySyncResponse reply = co_await net::Ask<SearchGlobalKeySyncRequest>();
    if (reply.status == 1 && reply.data) _model->SetGlobalKey(*reply.data);
    if (reply.status == 0) LogError(QStringLiteral("SearchGlobalKeySyncService 0   ") + reply.message);
}

Task SearchHotKeySyncCmd::Run() {
    const SearchHotKeySyncResponse reply = co_await net::Ask<SearchHotKeySyncRequest>();
    if (reply.status == 1 && reply.data) _model->HotKeys = *reply.data;
}

}  // namespace home
