/*
 * Builds the addresses of the slab server and searches its catalogue. FindSlabs turns the filled
 * fields into a query, sends it, and finishes its result on success and on failure alike, so
 * callers must check IsError.
 */
#include "catalogue/brands/Slabs.h"

#include "engine/platform/Device.h"
#include "util/IdentityHeaders.h"

using namespace engine;

namespace catalogue {

QString SlabUrl(const char* path) {
    return Setting(QStringLiteral("slabCatalogue")).toString() + QLatin1String(path);
}

Async<DazIdeAllDataResponse> FindSlabs(const DazIdeAllDataRequestData& wanted) {
    QByteArrayList query;
    ForEachField(wanted, [&query](const QString& name, const QString& value) {
        // Leaves out empty fields: keywords "a b" and color_id "3" give
        // `keywords=a%20b&color_id=3`, and with no field filled the address gets no query.
        if (!value.isEmpty()) query << name.toLatin1() + '=' + QUrl::toPercentEncoding(value);
    });
    HttpRequest request;
    request.url = QUrl(DazIdeAllDataRequest::RequestUrl());
    if (!query.isEmpty()) request.url.setQuery(QString::fromLatin1(query.join('&')));
    // Made from the address with its query, so this has to come after setQuery.
    request.headers = util::IdentityHeaders(request.url);

    const Async<DazIdeAllDataResponse> result;
    HttpClient::Instance().Send(request)->reply.Then([result](const HttpReply& reply) {
        auto slabs = reply.Ok() ? ParseJson<DazIdeAllDataResponse>(reply.body) : DazIdeAllDataResponse();
        // A body that can't be parsed leaves `slabs` empty, and dereferencing it below needs a
        // value.
        if (!slabs) slabs.emplace().error = QStringLiteral("no readable reply");
        if (!reply.Ok()) slabs->error = reply.error;
        if (slabs->IsError()) LogError(QStringLiteral("xxx CheckUpdateDatabase error = ") + slabs->error);
        result.Finish(std::move(*slabs));
    });
    return result;
}

}  // namespace catalogue
