/*
 * Reads a JSON catalogue in two passes. The constructor parses the whole text with Scan, which
 * checks it and notes the server's time and the byte positions of the known lists. Rows later goes
 * back to such a position and lets Fill turn one element at a time into a row, through the column
 * offsets of the list's Table. Both passes must agree on where a list ends, and the payload must
 * outlive its Rows, which point into its text. Lists() decides which arrays are kept and which
 * class of row each one makes.
 */
#include "data/SyncPayload.h"

#include <rapidjson/error/en.h>
#include <rapidjson/reader.h>

#include <charconv>
#include <string_view>

#include "data/DatabaseData.h"
#include "engine/core/Worker.h"

namespace data {

namespace {

constexpr unsigned kFlags = rapidjson::kParseNumbersAsStringsFlag;  // so that numbers keep all their digits
// Deepest nesting, as the reader needs stack for every level.
constexpr int kDeepest = 100;

// Finds the server's time and the known lists at any depth, except inside rows. An array with another name is skipped
// up to the first end of an array.
struct Scan {
    using Size = rapidjson::SizeType;
    // A key leads from Outside to AfterTime or AfterName. An array after a name then leads to
    // InList or InSkipped; another value leads back to Outside.
    enum Place { Outside, AfterTime, AfterName, InSkipped, InList } place = Outside;
    rapidjson::StringStream* stream;
    QByteArray name;
    QByteArray time;
    std::map<QByteArray, size_t> lists;
    int depth = 0;  // depth inside a row
    int level = 0;  // depth in the whole text

    // The text is empty for a value that cannot be a time, such as null or an object; a time found
    // before then stays.
    bool Value(std::string_view text = {}) {
        if (place == AfterTime && !text.empty()) time = QByteArray(text.data(), qsizetype(text.size()));
        if (place == AfterTime || place == AfterName) place = Outside;
        return true;
    }
    bool Null() { return Value(); }
    bool Bool(bool) { return Value(); }
    bool Int(int) { return Value(); }
    bool Uint(unsigned) { return Value(); }
    bool Int64(int64_t) { return Value(); }
    bool Uint64(uint64_t) { return Value(); }
    bool Double(double) { return Value(); }
    bool RawNumber(const char* s, Size length, bool) {
        const std::string_view text(s, length);
        // 1700000000 can be a time; 1.7e9 is passed on as empty and is not taken.
        return Value(text.find_first_of(".eE") == text.npos ? text : std::string_view());
    }
    bool String(const char* s, Size length, bool) { return Value({s, length}); }
    bool Key(const char* s, Size length, bool) {
        // Keys inside rows are ignored here, so a row's own "lastUpdateTime" cannot replace the
        // server's.
        if (place != Outside) return true;
        name = QByteArray(s, qsizetype(length));
        place = name.compare("lastUpdateTime", Qt::CaseInsensitive) == 0 ? AfterTime : AfterName;
        return true;
    }
    bool StartObject() {
        if (place == InList) ++depth;
        // False aborts the parse, which the constructor reports as an error: level 99 still
        // passes, level 100 does not.
        return Value() && ++level < kDeepest;
    }
    bool EndObject(Size) {
        if (place == InList) --depth;
        --level;
        return true;
    }
    bool StartArray() {
        if (++level == kDeepest) return false;
        // Arrays inside a row count as depth, so that their ends are not taken for the end of the
        // list.
        if (place == InList && depth > 0) ++depth;
        if (place != AfterName) return Value();
        const auto& known = SyncPayload::Lists();
        const bool stored =
            std::any_of(known.begin(), known.end(), [this](const auto& list) { return list.name == name; });
        // The reader has already taken the "[", so this is the position just after it. If a list
        // occurs twice, the later one counts.
        if (stored) lists[name] = stream->Tell();
        place = stored ? InList : InSkipped;
        return true;
    }
    bool EndArray(Size) {
        --level;
        if (place == InList && depth > 0)
            --depth;
        else if (place == InList || place == InSkipped)
            place = Outside;
        return true;
    }
};

// Text that does not begin with a number gives 0.
double Number(std::string_view text) {
    double number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

// With "12.7", the first from_chars stops at the point, short of the end, so the text is read
// again as a double and cut to 12. In the same way "1e3" gives 1000.
int Integer(std::string_view text) {
    qint64 number = 0;
    const auto end = text.data() + text.size();
    // Whole numbers keep all digits; others lose their fraction.
    return int(std::from_chars(text.data(), end, number).ptr == end ? number : qint64(Number(text)));
}

// Fills a row from one object. Converts numbers that are sent as texts, and the reverse, to the type of the column.
struct Fill {
    using Size = rapidjson::SizeType;
    const Table& table;
    std::vector<std::pair<QByteArray, const Column*>>& members;
    void* row;
    int depth = 0;
    size_t member = 0;
    const Column* column = nullptr;

    bool Set(std::string_view text) {
        // Values in nested objects or arrays are at depth 2 or more and are passed over, as are
        // members without a column.
        if (!column || depth != 1) return true;
        void* field = column->In(row);
        switch (column->kind) {
            case Column::Text:
                *static_cast<QString*>(field) = QString::fromUtf8(text.data(), qsizetype(text.size()));
                break;
            case Column::Int:
                *static_cast<int*>(field) = Integer(text);
                break;
            case Column::Bool:
                *static_cast<bool*>(field) = text == "true" || Number(text) != 0;
                break;
            case Column::Float:
                *static_cast<float*>(field) = float(Number(text));
                break;
            case Column::OptionalInt:
                *static_cast<std::optional<int>*>(field) = Integer(text);
                break;
        }
        return true;
    }
    // The field keeps the value with which the row was made.
    bool Null() { return true; }
    // Integer() and Number() read no words, so columns other than text get a digit.
    bool Bool(bool b) { return Set(column && column->kind == Column::Text ? (b ? "true" : "false") : (b ? "1" : "0")); }
    bool Int(int) { return true; }
    bool Uint(unsigned) { return true; }
    bool Int64(int64_t) { return true; }
    bool Uint64(uint64_t) { return true; }
    bool Double(double) { return true; }
    bool RawNumber(const char* s, Size length, bool) { return Set({s, length}); }
    bool String(const char* s, Size length, bool) { return Set({s, length}); }
    bool Key(const char* s, Size length, bool) {
        if (depth != 1) return true;
        const QByteArrayView name(s, qsizetype(length));
        if (member == members.size()) members.emplace_back();
        // Compares with the member at the same place in the row before and searches the columns
        // only if the names differ. A name without a column is remembered as null.
        auto& [known, its] = members[member++];
        if (known != name) {
            known = name.toByteArray();
            // The server cannot set columns that belong to the device.
            const auto found = std::find_if(table.columns.begin(), table.columns.end(),
                                            [&](const Column& c) { return c.name == name && !c.IsDevice(); });
            its = found == table.columns.end() ? nullptr : &*found;
        }
        column = its;
        return true;
    }
    bool StartObject() { return ++depth; }
    // At the end of the row depth is 0, which would mean false and abort the parse; hence the
    // comma and true.
    bool EndObject(Size) { return --depth, true; }
    bool StartArray() { return ++depth; }
    bool EndArray(Size) { return --depth, true; }
};

}  // namespace

SyncPayload::SyncPayload(QByteArray text) : _text(std::move(text)) {
    rapidjson::StringStream stream(_text.constData());
    rapidjson::Reader reader;
    Scan scan;
    scan.stream = &stream;
    if (!reader.Parse<kFlags>(stream, scan)) {
        error = QStringLiteral("%1 at byte %2")
                    .arg(QLatin1String(rapidjson::GetParseError_En(reader.GetParseErrorCode())))
                    .arg(reader.GetErrorOffset());
    } else if (scan.time.isEmpty() || scan.time == "0") {
        // Without a time, this is an error reply, or a catalogue that would be loaded again at every start.
        error = QStringLiteral("the data carries no time");
    }
    // This is set after a failed parse too, so error must be checked first.
    lastUpdateTime = QString::fromUtf8(scan.time);
    _lists = std::move(scan.lists);
}

// The constructor is private, so std::make_shared could not call it.
engine::Async<std::shared_ptr<SyncPayload>> SyncPayload::Read(QByteArray text) {
    return engine::OnWorker(
        [text = std::move(text)]() mutable { return std::shared_ptr<SyncPayload>(new SyncPayload(std::move(text))); });
}

const std::vector<SyncPayload::List>& SyncPayload::Lists() {
    // Built once and never changed, so the references that Rows keeps stay valid.
    static const std::vector<List> lists = [] {
        std::vector<List> made;
        const DatabaseData data;
        engine::ForEachField(data, [&]<class F>(const QString& name, const F&) {
            if constexpr (!std::is_same_v<F, QString>) {
                using Row = typename F::value_type;
                made.push_back({name.toUtf8(), &TableOf<Row>(), [] { return std::unique_ptr<SqliMode>(new Row); }});
            }
        });
        return made;
    }();
    return lists;
}

SyncPayload::Rows::Rows(const SyncPayload& payload, const List& list) : _list(list), _at(nullptr) {
    const auto found = payload._lists.find(list.name);
    if (found != payload._lists.end()) _at = payload._text.constData() + found->second;
}

std::unique_ptr<SqliMode> SyncPayload::Rows::Next() {
    while (_at) {
        const char c = *_at;
        // Elements that are not objects are parsed only to step over them; their row is dropped.
        if (c == '{' || c == '"' || c == '-' || std::isalnum(uchar(c))) {
            auto row = _list.make();
            rapidjson::StringStream stream(_at);
            // Shared by all lists, so Next() must not run on two threads at once.
            static rapidjson::Reader reader;
            // Column offsets count from the start of the complete object, which this cast finds
            // from the base pointer.
            Fill fill{*_list.table, _members, dynamic_cast<void*>(row.get())};
            // Without the stop flag, the comma after the element would be an error. The result is
            // not checked, as the constructor has already parsed this text.
            reader.Parse<kFlags | rapidjson::kParseStopWhenDoneFlag>(stream, fill);
            _at += stream.Tell();
            if (c == '{') return row;
        } else if (c == ']' || c == 0) {
            _at = nullptr;
        } else {
            ++_at;  // blanks and commas
        }
    }
    return nullptr;
}

}  // namespace data
