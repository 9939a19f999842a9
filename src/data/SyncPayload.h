#pragma once
#include <map>
#include <memory>

#include "data/SqliMode.h"
#include "data/Table.h"
#include "engine/core/Task.h"

namespace data {

// A catalogue as text, from the server or from the application's files. The whole text is checked before the first row
// is stored. The rows are then read one at a time, so that even a large payload needs little more memory than its text.
class SyncPayload {
 public:
    // Checks the text on a worker thread.
    static engine::Async<std::shared_ptr<SyncPayload>> Read(QByteArray text);

    QString lastUpdateTime;
    QString error;  // the reason why it cannot be used, or why storing it ended early

    // The lists that are stored, in the order of the fields of DatabaseData.
    struct List {
        QByteArray name;
        const Table* table;
        std::unique_ptr<SqliMode> (*make)();
    };
    static const std::vector<List>& Lists();

    // The rows of one list.
    class Rows {
     public:
        Rows(const SyncPayload& payload, const List& list);
        std::unique_ptr<SqliMode> Next();  // null at the end

     private:
        const List& _list;
        const char* _at;  // position in the payload's text; null when there is no such list
        // The names of the last row's members and their columns: the next row nearly always has the same.
        std::vector<std::pair<QByteArray, const Column*>> _members;
    };

 private:
    explicit SyncPayload(QByteArray text);
    QByteArray _text;
    std::map<QByteArray, size_t> _lists;  // positions of their first elements in the text
};

}  // namespace data
