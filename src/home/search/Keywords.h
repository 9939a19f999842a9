#pragma once
#include "engine/core/Inject.h"
#include "models/SearchModel.h"
#include "net/Http.h"

// The words that the server suggests for a search, and the reports about searches on this device.
namespace home {

using SearchGlobalKeySyncResponse = net::Reply<std::optional<QString>>;  // `data` is a list: "a,b,c"
struct SearchGlobalKeySyncRequest
    : net::Lasting<net::Beside<
          net::PostRequest<"Third/getGlobalSearchKeyword", net::RequestDataBase, SearchGlobalKeySyncResponse>>> {};

using SearchHotKeySyncResponse = net::Reply<std::optional<QStringList>>;
struct SearchHotKeySyncRequest
    : net::Lasting<
          net::Beside<net::PostRequest<"ThirdGlobalSearchLog/pull", net::RequestDataBase, SearchHotKeySyncResponse>>> {
};

struct SearhHotKeyRequestData {
    QString list;  // made by SearchLog
};
BOOST_DESCRIBE_STRUCT(SearhHotKeyRequestData, (), (list))
struct SearhHotKeyRequest : net::Told<net::PostRequest<"ThirdGlobalSearchLog/push", SearhHotKeyRequestData>> {};

// Reports one search at the present time, in the format of the server.
QString SearchLog(const QString& key);

// Fetches the suggestions for the search bar. The former ones stay until then.
class SearchGlobalKeySyncCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::ISearchModel> _model;
};

// Fetches the words that many users search for.
class SearchHotKeySyncCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::ISearchModel> _model;
};

}  // namespace home
