#pragma once
#include <map>
#include <memory>

#include "data/SqliMode.h"
#include "data/Table.h"
#include "engine/core/Task.h"

namespace data {

// A catalogue text that came from the server or with the application. It is checked whole before its first row is
// stored; the rows are then read one at a time, so that no payload needs more memory than its text.
class SyncPayload {
 public:
    // Looks through the text on a worker thread.
    static engine::Async<std::shared_ptr<SyncPayload>> Read(QByteArray text);

    QString lastUpdateTime;
    QString error;  // why it cannot be used, or why storing it ended early

    // The lists that are stored, in the order of DatabaseData.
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
        const char* _at;  // in the payload's text; null when it has no such list
        // The members as the last row named them: the next one nearly always does the same.
        std::vector<std::pair<QByteArray, const Column*>> _members;
    };

 private:
    explicit SyncPayload(QByteArray text);
    QByteArray _text;
    std::map<QByteArray, size_t> _lists;  // where their first elements begin
};

}  // namespace data
