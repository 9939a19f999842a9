#pragma once
#include <boost/core/type_name.hpp>

#include "engine/core/Task.h"
#include "net/LogoutSignal.h"
#include "net/RequestBase.h"
#include "util/Session.h"

namespace net {

// All requests to the API server go through here. They run side by side; each one ends with its own reply, whatever
// happens. When the session has ended, a message box tells the user, and the caller gets a reply with SessionEnded().
// If the user has signed out or in again before the answer came, there is no message.
class Http : public QObject {
    Q_OBJECT
 public:
    template <class TRequest>
    static engine::Async<typename TRequest::Response> Send(const typename TRequest::RequestData& data = {},
                                                           Way way = TRequest::Waits) {
        return Start<TRequest>(data, {}, way);
    }

 private:
    friend class HttpUpload;
    using OnProgressCallback = std::function<void(float)>;
    // Receives the common fields of the reply, which Http has checked, and its JSON for the rest.
    using Reader = std::function<void(const ResponseBase& common, const QJsonObject& body)>;

    template <class TRequest>
    static engine::Async<typename TRequest::Response> Start(const typename TRequest::RequestData& data,
                                                            OnProgressCallback progress, Way way = TRequest::Waits) {
        using Response = typename TRequest::Response;
        engine::HttpRequest request;
        request.url = QUrl(TRequest::RequestUrl());
        request.method = TRequest::Method;
        if (request.method == "POST") AddField(request, QStringLiteral("version"), QStringLiteral("0"));
        TRequest::SetRequestData(request, data);
        engine::Async<Response> result;
        Start(std::move(request), way, TRequest::OfSession, boost::core::type_name<TRequest>(), std::move(progress),
              [result, session = util::Session()](const ResponseBase& common, const QJsonObject& body) {
                  Response response;
                  if (TRequest::OfSession && session.IsOver()) {
                      response.status = -100;
                      return result.Finish(std::move(response));
                  }
                  engine::FromJson(QJsonValue(body), response);
                  static_cast<ResponseBase&>(response) = common;
                  result.Finish(std::move(response));
              });
        return result;
    }
    static void Start(engine::HttpRequest request, Way way, bool ofSession, const std::string& name,
                      OnProgressCallback progress, Reader reader);
    engine::Task Run(engine::HttpRequest request, Way way, bool ofSession, std::string name,
                     OnProgressCallback progress, Reader reader);

    // If a page is opened again while its request still waits for an answer, both share one request.
    using Question = std::tuple<QString, decltype(engine::HttpRequest::form), QString>;  // address, fields, session
    std::map<Question, std::vector<Reader>> _waiting;
};

// Sends requests with files. Reports the progress from 0 to 1, and shows no messages: the caller must also tell the
// user that a session has ended.
class HttpUpload {
 public:
    using OnProgressCallback = Http::OnProgressCallback;
    template <class TRequest>
    static engine::Async<typename TRequest::Response> Send(const typename TRequest::RequestData& data,
                                                           OnProgressCallback progress) {
        return Http::Start<TRequest>(data, std::move(progress));
    }
};

// Sends a request to the server and returns its reply. An operation is declared with three lines; its parameters and
// its reply are records:
//
//     struct CadSenderRequestData { QString id, receiver, type; std::optional<QString> scene_id; };
//     BOOST_DESCRIBE_STRUCT(CadSenderRequestData, (), (id, receiver, type, scene_id))
//     struct CadSenderRequest : net::PostRequest<"third_private/sendcad", CadSenderRequestData> {};
//
// Use it in a task of a command, which ends with that task (engine::Command::Hold):
//
//     const auto reply = co_await net::Ask<CadSenderRequest>(id, receiver, type);
//     if (reply.status != 1) co_return Fail();
//
// The arguments are the record of the parameters, or its fields; the last ones may be left out. When the user makes
// another choice, the earlier reply is no longer valid: stop the task that waits for it before the next one starts.
template <class TRequest, class... Fields>
engine::Async<typename TRequest::Response> Ask(Fields&&... fields) {
    return Http::Send<TRequest>(typename TRequest::RequestData(std::forward<Fields>(fields)...));
}

}  // namespace net
