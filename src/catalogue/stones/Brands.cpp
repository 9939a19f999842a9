#include "catalogue/stones/Brands.h"

#include <QSet>

#include "data/Beside.h"
#include "engine/core/Inject.h"
#include "models/HomePageModel.h"
#include "models/StonePageModel.h"
#include "net/Http.h"

using namespace engine;

namespace catalogue {

namespace {

struct DisplayIdsRequest : net::PostRequest<"user/getenterprise", net::RequestDataBase, net::ResourceListResponse> {};

}  // namespace

Async<std::vector<Brand>> ReadBrands(records::ENewPage page, bool here) {
    const QStringList fresh = Inject<models::IHomePageModel>()->GetNewList(page);
    return data::Beside([rows = Inject<models::IStonePageModel>()->EnterpriseList(), here,
                         fresh = QSet<QString>(fresh.begin(), fresh.end())](data::Connection& connection) {
        std::vector<Brand> brands;
        for (const data::TEnterprise& row : rows) {
            const auto ids = [&](int down) {
                return data::QueryIds(connection, "select id from TProduct where enter_id = ? and _is_down = ?",
                                      {row.id, down});
            };
            Brand brand{row, {}, ids(0)};
            const QStringList there = ids(1);
            if (here && there.isEmpty()) continue;
            brand.stones = connection.Query<data::TProduct>(
                "select id, name, thumb from TProduct where enter_id = ? and is_main = 1 and _is_down >= ? "
                "order by sort desc, updated_at desc limit 6",
                {row.id, int(here)});
            const auto isNew = [&fresh](const QString& id) { return fresh.contains(id); };
            brand.row._is_see = std::none_of(there.begin(), there.end(), isNew) &&
                                std::none_of(brand.missing.begin(), brand.missing.end(), isNew);
            brand.row._down = brand.missing.isEmpty() ? (there.isEmpty() ? -1 : 1) : row._down == 1 ? 2 : 0;
            brands.push_back(std::move(brand));
        }
        return brands;
    });
}

Task FetchDisplayIds(QObject*) {
    const net::ResourceListResponse reply = co_await net::Ask<DisplayIdsRequest>();
    if (reply.IsError() || reply.SessionEnded()) co_return;
    Inject<models::IStonePageModel>()->DisplayIds = QStringList(reply.data.begin(), reply.data.end()).join(u',');
}

}  // namespace catalogue
