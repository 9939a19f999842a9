#pragma once
#include "engine/core/Signal.h"
#include "net/Http.h"
#include "records/UserInfo.h"

// Changes that signed-in users make to their profile.
namespace account {

// Empty texts are not sent, so that the server keeps its own; the two of the company are always sent.
struct UpdateUserInfoRequestData {
    std::optional<QString> nick_name, email, contact, contact_info;
    QString company, com_addr;
};
BOOST_DESCRIBE_STRUCT(UpdateUserInfoRequestData, (), (nick_name, email, contact, contact_info, company, com_addr))

struct UpdatUserInfoRequest : net::PostRequest<"ThirdPrivate/setuserinfo", UpdateUserInfoRequestData> {};
// A new text for one field of the profile. Changes are sent one after another, each with the profile as the last answer
// has left it.
struct ProfileChange {
    QString records::UserInfo::*field = nullptr;
    QString text;
};
struct UpdatUserInfoSignal2Cmd : engine::Signal<ProfileChange> {};

// Pictures are PNG with at most 256 x 256 pixels.
struct ChangeHeadRequestData {
    QByteArray header;
};
BOOST_DESCRIBE_STRUCT(ChangeHeadRequestData, (), (header))
struct HeadData {
    QString header;
};
BOOST_DESCRIBE_STRUCT(HeadData, (), (header))
using ChangeHeadResponse = net::Reply<std::optional<HeadData>>;
struct ChangeHeadRequest : net::PostRequest<"ThirdPrivate/setheader", ChangeHeadRequestData, ChangeHeadResponse> {};
struct ChangeHeadSignal2Cmd : engine::Signal<ChangeHeadRequestData> {};
struct ChangeHeadSignal2UI : engine::Signal<QString> {};  // address of the picture

struct ChangeLogoRequestData {
    QByteArray com_logo;
};
BOOST_DESCRIBE_STRUCT(ChangeLogoRequestData, (), (com_logo))
struct LogoData {
    QString com_logo;
};
BOOST_DESCRIBE_STRUCT(LogoData, (), (com_logo))
using ChangeLogoResponse = net::Reply<std::optional<LogoData>>;
struct ChangeLogoRequest : net::PostRequest<"ThirdPrivate/setcomlogo", ChangeLogoRequestData, ChangeLogoResponse> {};
struct ChangeLogoSignal2Cmd : engine::Signal<ChangeLogoRequestData> {};
struct ChangeLogoSignal2UI : engine::Signal<QString> {};

}  // namespace account
