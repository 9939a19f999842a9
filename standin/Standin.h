#pragma once
#include <QJsonObject>
#include <QString>
#include <memory>
#include <utility>
#include <vector>

#include "engine/core/Record.h"

// The servers that the application talks to, over the sample world, on a free port of this machine:
//
//     standin::Server server;                       // a test may have several, side by side
//     server.Use();                                 // the application's addresses lead there from now on
//     server.Add({.path = "homebanner", .status = 500});
//     …
//     server.Calls("homebanner").size()
namespace standin {

// Anybody can sign in with a mobile number and this code; this account also has a password.
inline const QString kAccount = "13800000000", kPassword = "stone2025", kSmsCode = "123456", kCaptcha = "2468";

// Something that goes wrong. The fields combine; a field that is not set does nothing.
struct Fault {
    QString path{};      // for requests whose path contains this text
    int times = 1;       // for this many requests; 0: until the faults are cleared
    int delay = 0;       // milliseconds before the answer; -1: no answer at all
    int status = 0;      // this HTTP status
    QString body{};      // this text as the body
    QString refusal{};   // a proper reply that refuses, with this message
    bool ended = false;  // the session has ended: status -100
    QString file{};      // another file of the world in place of the one asked for
    bool whole = false;  // the whole file although a part was asked for
    int cut = -1;        // the connection closes after so many bytes of the body; clients may ask again
    int stall = -1;      // nothing more comes after so many bytes of the body
    int bytesPerSecond = 0;
};
BOOST_DESCRIBE_STRUCT(Fault, (),
                      (path, times, delay, status, body, refusal, ended, file, whole, cut, stall, bytesPerSecond))

// A request that came in.
struct Call {
    struct File {
        QString name, fileName;
        QByteArray bytes;
    };
    QString method, path;                             // below the server's address
    QMap<QString, QString> headers;                   // names in lower case
    std::vector<std::pair<QString, QString>> fields;  // of the query or the form, in order
    std::vector<File> files;
    QString operator[](const QString& field) const;
    const File* FindFile(const QString& name) const;
};

class Server {
 public:
    struct Options {
        QString world = STONE_WORLD;
        int port = 0;                   // 0: a free one
        QString state;                  // a folder that keeps accounts and uploads; without one they go with the server
        qint64 cloudSpace = 200 << 20;  // bytes for the own products of an account
    };
    explicit Server(Options options);
    Server();
    ~Server();  // stops at once, whatever is under way

    QString Url() const;           // "http://127.0.0.1:PORT/", the base of all addresses; empty when it could not start
    QJsonObject Settings() const;  // for the file that STONE_SETTINGS names
    void Use() const;              // the same settings for this process, and the built-in texts of the world

    void Add(const Fault& fault);
    void ClearFaults(std::vector<Fault> next = {});  // no request comes between the old ones and the next
    std::vector<Call> Calls(const QString& path = {}) const;

    // Changes a row or adds a new one: the next sync brings it. Columns that are not given stay as they are.
    void Change(const QString& table, QJsonObject row);
    // Ends the account's session, as signing in on another device does.
    void EndSession(const QString& account = kAccount);

 private:
    struct Impl;
    std::unique_ptr<Impl> _impl;
};

}  // namespace standin
