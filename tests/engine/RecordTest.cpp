/*
 * Reads JSON with mistyped values and comma-separated text into described structs, where the
 * members of Base come before those of Item, and writes the JSON back.
 */
#include "engine/core/Record.h"
#include "testing/Testing.h"

using namespace engine;

namespace {
struct Base {
    QString id;
    qint64 size = 0;
};
BOOST_DESCRIBE_STRUCT(Base, (), (id, size))
struct Item : Base {
    int default_ = 4;
    double price = 0;
    bool hot = false;
    std::vector<Base> parts;
    QMap<QString, QString> more;
};
BOOST_DESCRIBE_STRUCT(Item, (Base), (default_, price, hot, parts, more))
}  // namespace

TEST(Records, ReadWhatPeersReallySend) {
    const auto item = ParseJson<Item>(QByteArray(
        R"({"id":17,"size":"9007199254740993","default":"x","price":"12.5","hot":1,"parts":[{"id":"a"},null],"more":{"k":3},"extra":[]})"));
    ASSERT_TRUE(item);
    EXPECT_EQ(item->id, "17");
    // This is 2^53 + 1, which a double would round to 9007199254740992, so the digits must not
    // pass through one.
    EXPECT_EQ(item->size, 9007199254740993);
    EXPECT_EQ(item->default_, 4);  // no number: stays
    EXPECT_EQ(item->price, 12.5);
    EXPECT_TRUE(item->hot);
    ASSERT_EQ(item->parts.size(), 2u);
    EXPECT_EQ(item->more.value("k"), "3");
    const auto again = ParseJson<Item>(WriteJson(*item));
    EXPECT_EQ(WriteJson(*again), WriteJson(*item));
    // Equal texts alone would hide a loss on writing, since a size rounded once is written the
    // same again.
    EXPECT_EQ(again->size, item->size);
    // An empty piece is dropped but a blank one keeps its place: in "a,,5" the 5 fills size, while
    // in the first line the blank stands for price and "true" reaches hot.
    struct {
        const char* text;
        qint64 size;
        int number;
        bool hot;
    } const lines[] = {{"a,7,x, ,true", 7, 4, true}, {"a,,5", 5, 4, false}, {"7", 0, 4, false}};
    for (const auto& line : lines) {
        const auto read = decommalize<Item>(line.text);
        EXPECT_EQ(std::tuple(read.size, read.default_, read.hot), std::tuple(line.size, line.number, line.hot))
            << line.text;
    }
    // Numbers beyond a qint64 cost only the field, not the record.
    for (const char* size : {"1e30", "\"-1e30\"", "\"nan\""})
        EXPECT_EQ(ParseJson<Item>(QByteArray("{\"size\":") + size + "}")->size, 0) << size;
    EXPECT_FALSE(ParseJson<Item>(QByteArray("[1]")));
    EXPECT_FALSE(ParseJson<Item>(QByteArray("{\"id\":")));
}
