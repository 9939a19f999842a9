#pragma once
#include "engine/core/Inject.h"
#include "net/Http.h"
#include "records/DazIde.h"

// The server of the slab catalogue, which has an address of its own. It is asked each time: no slab is in the database.
namespace catalogue {

// The setting "slabCatalogue" and the path.
QString SlabUrl(const char* path);

using DazIdeAllDataResponse = net::Reply<std::vector<records::DazIdeProduct>>;
struct DazIdeAllDataRequest
    : net::Lasting<net::Beside<net::PostRequest<"", net::RequestDataBase, DazIdeAllDataResponse>>> {
    static QString RequestUrl() { return SlabUrl("yb/index/product-list"); }
};

using DazIdeQuickFilterResponse = net::Reply<records::QuickFilter>;
struct DazIdeQuickFilterRequest
    : net::Lasting<net::Beside<net::PostRequest<"", net::RequestDataBase, DazIdeQuickFilterResponse>>> {
    static QString RequestUrl() { return SlabUrl("yb/index/index"); }
};

struct DazIdeDetailPagesRequestData {
    QString product_id;
};
BOOST_DESCRIBE_STRUCT(DazIdeDetailPagesRequestData, (), (product_id))
using DazIdeDetailPagesResponese = net::Reply<records::DazIdeDetailData>;
struct DazIdeDetailPagesRequest : net::GetRequest<"", DazIdeDetailPagesRequestData, DazIdeDetailPagesResponese> {
    static QString RequestUrl() { return SlabUrl("yb/index/product-detail"); }
};

// This one is asked of the main server, which tells only whether there is such a slab.
struct DazIdeSearchRequestData {
    QString dazIdee_ID;
};
BOOST_DESCRIBE_STRUCT(DazIdeSearchRequestData, (), (dazIdee_ID))
struct DazIdeSearchRequest : net::PostRequest<"", DazIdeSearchRequestData> {};

// What the commands have brought; they keep the first two in models::PageState, too.
struct DazIdeAllDataSignal2UI : engine::Signal<std::vector<records::DazIdeProduct>> {};
struct DazIdeQuickFilterListSignal2UI : engine::Signal<records::QuickFilter> {};
struct DazIdeDetailPagesSignal2UI : engine::Signal<records::DazIdeDetailData> {};
struct DazIdeSearchForSignal2UI : engine::Signal<> {};

// Slabs by a word or by their properties; an empty field restricts nothing. Pages ask for them directly:
//
//     const auto request = catalogue::FindSlabs({.color_id = color});
//     const DazIdeAllDataResponse reply = co_await request;
//     if (reply.IsError()) co_return;
struct DazIdeAllDataRequestData {
    QString keywords = {}, color_id = {}, surface_id = {}, width = {}, height = {}, thickness = {};
};
BOOST_DESCRIBE_STRUCT(DazIdeAllDataRequestData, (), (keywords, color_id, surface_id, width, height, thickness))
engine::Async<DazIdeAllDataResponse> FindSlabs(const DazIdeAllDataRequestData& wanted);

}  // namespace catalogue
