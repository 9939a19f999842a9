#pragma once
#include "engine/core/Record.h"
#include "engine/platform/Preferences.h"

namespace engine {

// One entry of the device's store, used like a variable. Records and lists are kept as JSON; a damaged one reads as if
// it were missing.
//
//     inline const Preference<int> seen{"seen"};
//     seen = seen() + 1;
template <class T>
class Preference {
    static constexpr bool kText = std::is_same_v<T, QString>;
    static constexpr bool kWhole = std::is_same_v<T, int>;

 public:
    explicit Preference(const char* key, T missing = {}) : _key(QLatin1String(key)), _missing(std::move(missing)) {}

    T operator()() const {
        if constexpr (kWhole)
            return Preferences::GetInt(_key, _missing);
        else if constexpr (kText)
            return Preferences::GetString(_key, _missing);
        else
            return ParseJson<T>(Preferences::GetString(_key)).value_or(_missing);
    }
    void operator=(const T& value) const {
        if constexpr (kWhole)
            Preferences::SetInt(_key, value);
        else if constexpr (kText)
            Preferences::SetString(_key, value);
        else
            Preferences::SetString(_key, WriteJson(value));
    }
    void Delete() const { Preferences::Delete(_key); }

 private:
    const QString _key;
    const T _missing;
};

// The same for a secret text.
class ProtectedPreference {
 public:
    explicit ProtectedPreference(const char* key) : _key(QLatin1String(key)) {}
    QString operator()() const { return ProtectedStore::Get(_key); }
    void operator=(const QString& value) const { ProtectedStore::Set(_key, value); }

 private:
    const QString _key;
};

}  // namespace engine
