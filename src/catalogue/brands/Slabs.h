#pragma once
#include "engine/core/Inject.h"
#include "net/Http.h"
#include "records/DazIde.h"

// The requests to the server of the slab catalogue, which has its own address. Slabs are fetched each time, as the
// database has none.
namespace catalogue {

// The address of an operation: the setting "slabCatalogue" with the path.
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

// This request goes to the main server, which only tells whether there is such a slab.
struct DazIdeSearchRequestData {
    QString dazIdee_ID;
};
BOOST_DESCRIBE_STRUCT(DazIdeSearchRequestData, (), (dazIdee_ID))
struct DazIdeSearchRequest : net::PostRequest<"", DazIdeSearchRequestData> {};

// Sent when the commands have got their answers. The first two are also kept in models::PageState.
struct DazIdeAllDataSignal2UI : engine::Signal<std::vector<records::DazIdeProduct>> {};
struct DazIdeQuickFilterListSignal2UI : engine::Signal<records::QuickFilter> {};
struct DazIdeDetailPagesSignal2UI : engine::Signal<records::DazIdeDetailData> {};
struct DazIdeSearchForSignal2UI : engine::Signal<> {};

// Finds slabs by a word or by their properties; empty fields match everything. Pages call it directly:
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
