#pragma once
#include "net/Http.h"

namespace net {

// A server operation as commands see it. Declare one with four lines, its parameters and reply being records:
//
//     struct CadSenderRequestData { QString id, receiver, type; std::optional<QString> scene_id; };
//     BOOST_DESCRIBE_STRUCT(CadSenderRequestData, (), (id, receiver, type, scene_id))
//     struct CadSenderRequest : net::PostRequest<"third_private/sendcad", CadSenderRequestData> {};
//     struct CadSenderService : net::Service<CadSenderRequest> {};
//
// and use it in a task of a command, which ends with that task (engine::Command::Hold):
//
//     const auto reply = co_await CadSenderService::Request(id, receiver, type);
//     if (reply.status != 1) co_return Fail();
//
// A later choice makes an earlier reply void: stop the task that waits for it before the next one starts.
// The last fields may be left out.
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wmissing-field-initializers"
template <class TRequest>
struct Service {
    // The record of the parameters, or its fields.
    template <class... Fields>
    static engine::Async<typename TRequest::Response> Request(Fields&&... fields) {
        return Http::Send<TRequest>(typename TRequest::RequestData(std::forward<Fields>(fields)...));
    }
};
#pragma GCC diagnostic pop

}  // namespace net
