#pragma once
#include <QByteArray>
#include <QString>
#include <boost/core/type_name.hpp>
#include <optional>
#include <vector>

#include "engine/core/Record.h"

namespace data {

// Describes a field of a record as a column, so that SQL and JSON can read and write it without knowing the record's
// type.
struct Column {
    enum Kind : quint8 { Text, Int, Bool, Float, OptionalInt };
    QByteArray name;
    Kind kind;
    ptrdiff_t offset;  // in bytes, from the start of the record
    // Whether only the device sets this column; neither the server nor an update by key changes it.
    bool IsDevice() const { return name.startsWith('_'); }
    void* In(void* record) const { return static_cast<char*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
};

// Describes a record class as a table of the same name. Its first field is the primary key.
struct Table {
    QByteArray name;
    std::vector<Column> columns;
    const Column& Key() const { return columns.front(); }
};

template <class T>
constexpr Column::Kind KindOf() {
    if constexpr (std::is_same_v<T, QString>)
        return Column::Text;
    else if constexpr (std::is_same_v<T, bool>)
        return Column::Bool;
    else if constexpr (std::is_same_v<T, float>)
        return Column::Float;
    else if constexpr (std::is_same_v<T, std::optional<int>>)
        return Column::OptionalInt;
    else {
        static_assert((std::is_same_v<T, int> || std::is_enum_v<T>)&&sizeof(T) == sizeof(int),
                      "no column of this type");
        return Column::Int;
    }
}

template <class T>
const Table& TableOf() {
    static const Table table = [] {
        Table made;
        const std::string name = boost::core::type_name<T>();
        made.name = QByteArray::fromStdString(name.substr(name.rfind(':') + 1));
        const T sample{};
        engine::ForEachField(sample, [&]<class F>(const QString& field, const F& value) {
            made.columns.push_back({field.toUtf8(), KindOf<F>(),
                                    reinterpret_cast<const char*>(&value) - reinterpret_cast<const char*>(&sample)});
        });
        return made;
    }();
    return table;
}

}  // namespace data
