#pragma once
#include "engine/core/Inject.h"
#include "engine/core/Record.h"
#include "engine/platform/Http.h"

namespace net {

// The fields that every reply of the server has.
struct ResponseBase {
    int status = 0;   // 1 is success; the meaning of others depends on the operation
    QString message;  // for the user
    QString token;
    QString error;         // set when there is no readable reply
    qint64 errorCode = 0;  // HTTP status of a failed reply, 408 after a timeout
    int timestamp = 0;

    virtual ~ResponseBase() = default;
    bool IsError() const { return !error.isEmpty() || errorCode != 0; }
    // Http has already told the user in a message box.
    bool SessionEnded() const { return status == -100; }
};
BOOST_DESCRIBE_STRUCT(ResponseBase, (), (status, message, token, error, errorCode, timestamp))

// A reply with its own data.
template <class T>
struct Reply : ResponseBase {
    T data{};
    BOOST_DESCRIBE_CLASS(Reply, (ResponseBase), (data), (), ())
};

// A reply that is a bare list of ids.
using ResourceListResponse = Reply<std::vector<QString>>;

// For operations without parameters.
struct RequestDataBase {};
BOOST_DESCRIBE_STRUCT(RequestDataBase, (), ())

// Adds a field to a form. Numbers are sent as decimal text, bytes as a file named after the field ("thumb.png"), lists
// as several fields of the same name. Empty optional fields and files are left out.
void AddField(engine::HttpRequest& form, const QString& name, const QString& value);
void AddField(engine::HttpRequest& form, const QString& name, const QByteArray& file);
void AddField(engine::HttpRequest& form, const QString& name, double value);
template <class T>
    requires std::is_integral_v<T> || std::is_enum_v<T>
void AddField(engine::HttpRequest& form, const QString& name, T value) {
    AddField(form, name, QString::number(qint64(value)));
}
template <class T>
void AddField(engine::HttpRequest& form, const QString& name, const std::vector<T>& values) {
    for (const T& value : values) AddField(form, name, value);
}
template <class T>
void AddField(engine::HttpRequest& form, const QString& name, const std::optional<T>& value) {
    if constexpr (std::is_same_v<T, QString>) {
        if (value && value->isEmpty()) return;
    }
    if (value) AddField(form, name, *value);
}

QString ApiUrl(const char* path);

enum class Way { Asked, Beside, Told, Once };

// One operation of the API server: its path, the record of its parameters (the fields of the form, in their order) and
// the record of its reply. Operations that behave differently are wrapped in one of the classes below:
//
//     struct CadSenderRequest : net::Once<net::PostRequest<"third_private/sendcad", CadSenderRequestData>> {};
template <engine::Name path, class TRequestData = RequestDataBase, class TResponse = ResponseBase>
struct PostRequest {
    using RequestData = TRequestData;
    using Response = TResponse;
    static constexpr const char* Method = "POST";
    static constexpr Way Waits = Way::Asked;
    static constexpr bool OfSession = true;
    static QString RequestUrl() { return ApiUrl(path.text); }
    static void SetRequestData(engine::HttpRequest& form, const RequestData& data) {
        engine::ForEachField(data, [&form](const QString& name, const auto& field) { AddField(form, name, field); });
    }
};

// The same, but with the parameters in the address.
template <engine::Name path, class TRequestData = RequestDataBase, class TResponse = ResponseBase>
struct GetRequest : PostRequest<path, TRequestData, TResponse> {
    static constexpr const char* Method = "GET";
};

// The user waits for the answer of an operation, unless it has one of the next two classes. Beside: the application
// asks by itself, again and again until the server answers.
template <class TRequest>
struct Beside : TRequest {
    static constexpr Way Waits = Way::Beside;
};
// Told: nobody waits for the answer, and the request may get lost.
template <class TRequest>
struct Told : TRequest {
    static constexpr Way Waits = Way::Told;
};
// Once: the operation creates something, and so is sent only once, even when the connection fails.
template <class TRequest>
struct Once : TRequest {
    static constexpr Way Waits = Way::Once;
};
// An answer is only valid in the session in which the question was asked, and not for another user who has signed in
// since. Lasting: the answer stays valid, because the operation begins or ends a session, or has the same answer for
// everybody.
template <class TRequest>
struct Lasting : TRequest {
    static constexpr bool OfSession = false;
};

}  // namespace net
