#pragma once
#include "engine/core/Inject.h"
#include "engine/core/Record.h"
#include "engine/platform/Http.h"

namespace net {

// What every reply of the server carries.
struct ResponseBase {
    int status = 0;   // 1 is success, all else is the operation's own
    QString message;  // for the user
    QString token;
    QString error;         // set when no readable reply came
    qint64 errorCode = 0;  // HTTP status of a failed reply, 408 after a time-out
    int timestamp = 0;

    virtual ~ResponseBase() = default;
    bool IsError() const { return !error.isEmpty() || errorCode != 0; }
    // The user has been told already, by a message box of the request road.
    bool SessionEnded() const { return status == -100; }
};
BOOST_DESCRIBE_STRUCT(ResponseBase, (), (status, message, token, error, errorCode, timestamp))

// A reply with data of its own.
template <class T>
struct Reply : ResponseBase {
    T data{};
    BOOST_DESCRIBE_CLASS(Reply, (ResponseBase), (data), (), ())
};

// A reply that is a bare list of ids.
using ResourceListResponse = Reply<std::vector<QString>>;

// The parameters of an operation that has none.
struct RequestDataBase {};
BOOST_DESCRIBE_STRUCT(RequestDataBase, (), ())

// Adds a field of a form. Numbers travel as decimal text, bytes as a file named after the field ("thumb.png"), lists as
// the same name again and again. An optional field and a file are left out while they are empty.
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
// the record of its reply. An operation that differs hides what is different:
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

// The same with its parameters in the address.
template <engine::Name path, class TRequestData = RequestDataBase, class TResponse = ResponseBase>
struct GetRequest : PostRequest<path, TRequestData, TResponse> {
    static constexpr const char* Method = "GET";
};

// The user waits for the answer of an operation, unless it is one of these. The application asks by itself, until the
// server answers:
template <class TRequest>
struct Beside : TRequest {
    static constexpr Way Waits = Way::Beside;
};
// Nobody waits, and it may get lost:
template <class TRequest>
struct Told : TRequest {
    static constexpr Way Waits = Way::Told;
};
// It makes something new, and goes out once, whatever becomes of the line:
template <class TRequest>
struct Once : TRequest {
    static constexpr Way Waits = Way::Once;
};
// An answer is for the session in which it was asked, and void for whoever is signed in by then. Not so when it begins
// or ends one, or is the same for everybody:
template <class TRequest>
struct Lasting : TRequest {
    static constexpr bool OfSession = false;
};

}  // namespace net
