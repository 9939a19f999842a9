#pragma once
#include <QList>
#include <QString>
#include <map>

namespace models {

// Lets the user change a wish without waiting for the server. The wishes for one thing are sent one after the other,
// and the last one counts, however late the answers come.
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
