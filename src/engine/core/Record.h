#pragma once
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMap>
#include <QString>
#include <QStringList>
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <cmath>
#include <memory>
#include <optional>
#include <vector>

// Records whose fields are named like their JSON keys and table columns. One line lists them for all uses:
//
//     struct BannerItem { QString imgurl; int type = 0; };
//     BOOST_DESCRIBE_STRUCT(BannerItem, (), (imgurl, type))
//
// A field named like a C++ keyword carries an underscore behind it: `default_` is the key "default".
namespace engine {

template <class T>
concept Described = boost::describe::has_describe_members<T>::value && std::is_class_v<T>;

inline QString FieldName(const char* name) {
    const QLatin1String text(name);
    return text.endsWith(QLatin1Char('_')) ? QString(text.chopped(1)) : QString(text);
}

// Calls visit(name, field) for every field, those of base records first. The record may be const.
template <class T, class F>
void ForEachField(T& record, F&& visit) {
    using Members = boost::describe::describe_members<std::remove_const_t<T>,
                                                      boost::describe::mod_public | boost::describe::mod_inherited>;
    boost::mp11::mp_for_each<Members>([&](auto member) {
        static const QString name = FieldName(member.name);
        visit(name, record.*member.pointer);
    });
}

// Reads what peers really send: numbers as texts, texts as numbers, null for nothing. A value that does not fit leaves
// the field as it was.
template <class T>
bool FromJson(const QJsonValue& json, T& out);
template <class T>
QJsonValue ToJson(const T& value);

namespace detail {
template <class T>
struct IsVector : std::false_type {};
template <class T>
struct IsVector<std::vector<T>> : std::true_type {};
template <class T>
struct IsVector<QList<T>> : std::true_type {};
template <class T>
struct IsMap : std::false_type {};
template <class T>
struct IsMap<QMap<QString, T>> : std::true_type {};
template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {};
template <class T>
struct IsShared : std::false_type {};
template <class T>
struct IsShared<std::shared_ptr<T>> : std::true_type {};
}  // namespace detail

template <class T>
bool FromJson(const QJsonValue& json, T& out) {
    if (json.isUndefined() || json.isNull()) return false;
    if constexpr (std::is_same_v<T, QJsonValue>) {
        out = json;
    } else if constexpr (std::is_same_v<T, QJsonObject>) {
        if (!json.isObject()) return false;
        out = json.toObject();
    } else if constexpr (std::is_same_v<T, QString>) {
        if (json.isObject() || json.isArray()) {
            out = QString::fromUtf8(json.isObject() ? QJsonDocument(json.toObject()).toJson(QJsonDocument::Compact)
                                                    : QJsonDocument(json.toArray()).toJson(QJsonDocument::Compact));
        } else {
            out = json.toVariant().toString();
        }
    } else if constexpr (std::is_same_v<T, bool>) {
        if (json.isString())
            out = json.toString() == u"1" || json.toString().compare(u"true", Qt::CaseInsensitive) == 0;
        else
            out = json.isBool() ? json.toBool() : json.toDouble() != 0;
    } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
        if (json.isBool()) {
            out = T(json.toBool());
        } else {
            bool ok = true;
            if constexpr (std::is_floating_point_v<T>) {
                const double number = json.isString() ? json.toString().trimmed().toDouble(&ok) : json.toDouble();
                if (!ok || json.isObject() || json.isArray()) return false;
                out = T(number);
            } else {
                // Whole numbers of 64 bits keep all their digits. Larger ones become 0, as each device would make
                // something else of them.
                const auto whole = [](double number) { return std::abs(number) < 0x1p63 ? qint64(number) : 0; };
                qint64 number = json.isString() ? json.toString().trimmed().toLongLong(&ok)
                                                : json.toInteger(whole(json.toDouble()));
                if (!ok) number = whole(json.toString().trimmed().toDouble(&ok));
                if (!ok || json.isObject() || json.isArray()) return false;
                out = T(number);
            }
        }
    } else if constexpr (detail::IsOptional<T>::value) {
        typename T::value_type value{};
        if (!FromJson(json, value)) return false;
        out = std::move(value);
    } else if constexpr (detail::IsShared<T>::value) {
        auto value = std::make_shared<typename T::element_type>();
        if (!FromJson(json, *value)) return false;
        out = std::move(value);
    } else if constexpr (detail::IsVector<T>::value) {
        if (!json.isArray()) return false;
        out.clear();
        const QJsonArray array = json.toArray();
        out.reserve(array.size());
        for (const QJsonValue& item : array) {
            typename T::value_type value{};
            FromJson(item, value);
            out.push_back(std::move(value));
        }
    } else if constexpr (detail::IsMap<T>::value) {
        if (!json.isObject()) return false;
        out.clear();
        const QJsonObject object = json.toObject();
        for (auto it = object.begin(); it != object.end(); ++it) FromJson(it.value(), out[it.key()]);
    } else {
        static_assert(Described<T>, "list the record's fields with BOOST_DESCRIBE_STRUCT");
        if (!json.isObject()) return false;
        const QJsonObject object = json.toObject();
        ForEachField(out, [&](const QString& name, auto& field) { FromJson(object.value(name), field); });
    }
    return true;
}

template <class T>
QJsonValue ToJson(const T& value) {
    if constexpr (std::is_same_v<T, QJsonValue> || std::is_same_v<T, QJsonObject> || std::is_same_v<T, QString> ||
                  std::is_same_v<T, bool>) {
        return value;
    } else if constexpr (std::is_floating_point_v<T>) {
        return double(value);
    } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
        return qint64(value);
    } else if constexpr (detail::IsOptional<T>::value || detail::IsShared<T>::value) {
        return value ? ToJson(*value) : QJsonValue();
    } else if constexpr (detail::IsVector<T>::value) {
        QJsonArray array;
        for (const auto& item : value) array.append(ToJson(item));
        return array;
    } else if constexpr (detail::IsMap<T>::value) {
        QJsonObject object;
        for (auto it = value.begin(); it != value.end(); ++it) object[it.key()] = ToJson(it.value());
        return object;
    } else {
        static_assert(Described<T>, "list the record's fields with BOOST_DESCRIBE_STRUCT");
        QJsonObject object;
        ForEachField(value, [&](const QString& name, const auto& field) { object[name] = ToJson(field); });
        return object;
    }
}

// Reads a record from a text; returns nothing when the text is no JSON or not of the record's kind.
template <class T>
std::optional<T> ParseJson(const QByteArray& text) {
    QJsonParseError error;
    const QJsonDocument document = QJsonDocument::fromJson(text, &error);
    T value{};
    if (error.error != QJsonParseError::NoError) return std::nullopt;
    const QJsonValue root = document.isArray() ? QJsonValue(document.array()) : QJsonValue(document.object());
    return FromJson(root, value) ? std::optional<T>(std::move(value)) : std::nullopt;
}
template <class T>
std::optional<T> ParseJson(const QString& text) {
    return ParseJson<T>(text.toUtf8());
}

// Reads a record from a text like "1,a,true", in the order of its fields. Empty pieces are passed over. A piece that
// does not fit leaves its field as it was; a text without commas changes no field.
template <class T>
T decommalize(const QString& text) {
    T record{};
    if (!text.contains(u',')) return record;
    const QStringList pieces = text.split(u',', Qt::SkipEmptyParts);
    qsizetype i = 0;
    ForEachField(record, [&](const QString&, auto& field) {
        if (i < pieces.size()) FromJson(QJsonValue(pieces[i++].trimmed()), field);
    });
    return record;
}

template <class T>
QString WriteJson(const T& value, QJsonDocument::JsonFormat format = QJsonDocument::Compact) {
    const QJsonValue json = ToJson(value);
    return QString::fromUtf8(
        (json.isArray() ? QJsonDocument(json.toArray()) : QJsonDocument(json.toObject())).toJson(format));
}

}  // namespace engine
