/*
 * Keeps the suggestions and the search history in preferences, each as one text joined by commas.
 */
#include "models/SearchModel.h"

#include "engine/platform/Preference.h"
#include "util/Session.h"

namespace models {

namespace {

constexpr int kMostKeys = 30;
const engine::Preference<QString> kGlobalKeys{"GlobalKey"}, kHistory{"SearchHisKeys"};

QStringList Split(const QString& keys) {
    // Splitting an empty text would give one empty key instead of none.
    return keys.isEmpty() ? QStringList() : keys.split(u',');
}

}  // namespace

QString ISearchModel::GlobalKey() {
    const QStringList keys = Split(kGlobalKeys());
    if (keys.isEmpty()) return {};
    // Starts at -1, so the first call gives key 0. The remainder also keeps the index valid when
    // the list has become shorter.
    _curIndex = (_curIndex + 1) % int(keys.size());
    return keys[_curIndex];
}

void ISearchModel::SetGlobalKey(const QString& keys) {
    kGlobalKeys = keys;
}

QStringList ISearchModel::HisKeys() const {
    if (!util::IsAuthorHere()) return {};
    return Split(kHistory());
}

void ISearchModel::SetHisKeys(const QStringList& keys) {
    kHistory = keys.join(u',');
}

void ISearchModel::AddHisKey(const QString& key) {
    if (!util::IsAuthorHere()) return;
    QStringList keys = HisKeys();
    // Comes before the limit, so repeating one of 30 searches pushes out no other.
    keys.removeOne(key);
    if (keys.size() >= kMostKeys) keys.removeLast();
    SetHisKeys(QStringList{key} + keys);
}

}  // namespace models
