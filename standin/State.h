#pragma once
#include <QJsonArray>
#include <functional>
#include <map>

#include "standin/Standin.h"

// The server's data, and its way of answering. Everything here runs under one lock.
namespace standin {

struct Member {
    QString nick_name, account, header, id, mobile, email, contact, contact_info, company, com_addr, com_logo;
};
BOOST_DESCRIBE_STRUCT(Member, (),
                      (nick_name, account, header, id, mobile, email, contact, contact_info, company, com_addr,
                       com_logo))

struct Contact {
    QString id, contact, contact_info;
};
BOOST_DESCRIBE_STRUCT(Contact, (), (id, contact, contact_info))

struct Product {
    QString id, name, category, thumb, material_map, info, sourceId, download_zip;
    int width = 0, height = 0, type = 0, source = 0, created_at = 0, property = 0;
    qint64 size = 0;
};
BOOST_DESCRIBE_STRUCT(Product, (),
                      (id, name, category, thumb, material_map, info, sourceId, download_zip, width, height, type,
                       source, created_at, property, size))

struct Share {
    QString id, title, views, qr, thumb, preview_url;
    int created_at = 0, share_way = 0, scene_type = 0;
};
BOOST_DESCRIBE_STRUCT(Share, (), (id, title, views, qr, thumb, preview_url, created_at, share_way, scene_type))

// The contents of the page that a customer sees after opening a shared link.
struct SharePage {
    QString title, picture, company, contact, number;
};
BOOST_DESCRIBE_STRUCT(SharePage, (), (title, picture, company, contact, number))

struct Account {
    QString password, key;  // a digest; the key of the one live session
    Member member;
    std::vector<Contact> contacts;
    std::vector<Product> products;
    std::vector<Share> shares;
    QMap<QString, std::vector<QString>> favourites;  // ids by kind: scene, product, pave, line
};
BOOST_DESCRIBE_STRUCT(Account, (), (password, key, member, contacts, products, shares, favourites))

// The data that outlives the server when it has a folder for it.
struct Memory {
    QMap<QString, Account> accounts;
    QMap<QString, SharePage> pages;  // by the ids of their shares
    QMap<QString, int> searches;     // how often a word was searched for
    int lastId = 100;
    int port = 0;  // kept, because links that were shared lead there
};
BOOST_DESCRIBE_STRUCT(Memory, (), (accounts, pages, searches, lastId, port))

struct State {
    Memory memory;
    QJsonObject rows, replies;
    QString url, world, uploads;  // the folders end in "/"
    qint64 cloudSpace = 0;
    QMap<QString, QString> templates;  // the pictures from which shares are made, by id

    QString NewId() { return QString::number(++memory.lastId); }
    // Keeps an uploaded file and returns its address on the file server.
    QString Keep(const QString& name, const QByteArray& bytes);
    QJsonValue Stored(const QString& name) const { return replies.value(name); }
    // The row of a table, an empty one when there is none.
    QJsonObject FindRow(const QString& table, const QString& id) const;
};

// Proper replies. A refusal has another status than 1 and says why.
inline QJsonObject Success() {
    return {{"status", 1}, {"message", ""}};
}
inline QJsonObject Success(const QJsonValue& data) {
    return {{"status", 1}, {"message", ""}, {"data", data}};
}
inline QJsonObject Refusal(const QString& message, int status = 0) {
    return {{"status", status}, {"message", message}};
}
inline QJsonObject Ended() {
    return Refusal("您的帐号已退出登录，请重新登录", -100);
}

// An operation of the API, by its path as it is spelled there.
using Answer = std::function<QJsonObject(State&, const Call&, Account*)>;  // the account is null for a guest
struct Operation {
    Answer answer;
    bool signedIn = false;  // only for accounts
};
using Operations = std::map<QString, Operation>;
void AddAccount(Operations& operations);
void AddCatalogue(Operations& operations);
void AddCloud(Operations& operations);

// The page of a share as HTML, empty when there is none; counts the view.
QByteArray OpenShare(State& state, const QString& id);

}  // namespace standin
