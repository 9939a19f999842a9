#pragma once
#include "engine/core/Record.h"

namespace data {

// The base of nearly all rows. Each class of rows is a table of the local database with the same name; its fields,
// which are listed once with BOOST_DESCRIBE_STRUCT, are the columns. Fields that begin with "_" belong to the device:
// the server's data never changes them.
struct SqliMode {
    QString id;
    QString name;
    int status = 0;
    int baseresource = 0;
    int created_at = 0;
    int updated_at = 0;
    int deleted_at = 0;

    SqliMode() = default;
    SqliMode(const SqliMode&) = default;
    SqliMode(SqliMode&&) = default;
    SqliMode& operator=(const SqliMode&) = default;
    SqliMode& operator=(SqliMode&&) = default;
    virtual ~SqliMode() = default;

    virtual void Delete() {}  // removes the row's files
    virtual void ToTop() {}   // pins it in lists
    virtual void Rename(const QString&) {}
    virtual void Update() {}  // called on an incoming row before it replaces the stored one
};
BOOST_DESCRIBE_STRUCT(SqliMode, (), (id, name, status, baseresource, created_at, updated_at, deleted_at))

}  // namespace data
