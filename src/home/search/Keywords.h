#pragma once
#include "engine/core/Inject.h"
#include "models/SearchModel.h"
#include "net/Http.h"

// The keys that the server suggests, and what it is told of the searches here.
namespace home {

using SearchGlobalKeySyncResponse = net::Reply<std::optional<QString>>;  // "a,b,c"
struct SearchGlobalKeySyncRequest
    : net::Lasting<net::Beside<
          net::PostRequest<"Third/getGlobalSearchKeyword", net::RequestDataBase, SearchGlobalKeySyncResponse>>> {};

using SearchHotKeySyncResponse = net::Reply<std::optional<QStringList>>;
struct SearchHotKeySyncRequest
    : net::Lasting<
          net::Beside<net::PostRequest<"ThirdGlobalSearchLog/pull", net::RequestDataBase, SearchHotKeySyncResponse>>> {
};

struct SearhHotKeyRequestData {
    QString list;  // SearchLog
};
BOOST_DESCRIBE_STRUCT(SearhHotKeyRequestData, (), (list))
struct SearhHotKeyRequest : net::Told<net::PostRequest<"ThirdGlobalSearchLog/push", SearhHotKeyRequestData>> {};

// One search, now, as the server reads it.
QString SearchLog(const QString& key);

// The suggestions of the search bar. The last ones stay until others come.
class SearchGlobalKeySyncCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::ISearchModel> _model;
};

// The keys that many search for.
class SearchHotKeySyncCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::ISearchModel> _model;
};

}  // namespace home
