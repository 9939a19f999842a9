#pragma once
#include <QList>
#include <QString>
#include <map>

namespace models {

// Who changes his mind does not wait for the server. What he wishes for one thing goes there one after the other, and
// the last wish counts, however late the answers come.
//
//     const models::LastWish<data::TScene> wish(id);
//     while (!wish.HasTurn()) co_await engine::NextFrame{};
//     if (!wish.Counts()) co_return;
template <class Row>
class LastWish {
 public:
    explicit LastWish(const QString& thing) : _wishes(All()[thing]) { _wishes << this; }
    ~LastWish() { _wishes.removeOne(this); }
    LastWish(const LastWish&) = delete;
    bool HasTurn() const { return _wishes.front() == this; }
    bool Counts() const { return _wishes.back() == this; }

 private:
    using Wishes = QList<const LastWish*>;
    static std::map<QString, Wishes>& All() {
        static std::map<QString, Wishes> all;
        return all;
    }
    Wishes& _wishes;
};

}  // namespace models
