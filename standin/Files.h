#pragma once
#include <QByteArray>
#include <QStringList>
#include <string>

// The file server.
namespace standin {

struct File {
    QByteArray bytes;  // null: there is no such file
    std::string type, tag;
};

// The file with this address below one of the folders. `process` is the part of a picture's address that asks for
// another size, such as "image/resize,m_fill,w_376,h_376".
File ReadFile(const QStringList& folders, const QString& address, const QString& process);

}  // namespace standin
