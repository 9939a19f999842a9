#include "house/plan/VornOperateManager.h"

#include <QDateTime>

#include "engine/platform/Preference.h"
#include "net/Http.h"
#include "util/AppConst.h"
#include "util/HttpConst.h"

using engine::Preference;
using util::HttpConst;

namespace house {

namespace {

struct AddUpInfo {
    AddUpType type{};
    QString operate_time;  // milliseconds since 1970
    QJsonValue para;
};
BOOST_DESCRIBE_STRUCT(AddUpInfo, (), (type, operate_time, para))
struct UserAddUp {
    std::vector<AddUpInfo> logList;
};
BOOST_DESCRIBE_STRUCT(UserAddUp, (), (logList))

struct AddParaJson {
    QString id;
};
BOOST_DESCRIBE_STRUCT(AddParaJson, (), (id))

struct PingRequest : net::GetRequest<"Network/networkListen"> {};

const Preference<QString> kLog{"UserAddUp"}, kAccount{"LoaclAcount"};

}  // namespace

// A log that cannot be read is left as it is.
void VornOperateManager::SaveAddUp(AddUpType type, const QJsonValue& para) {
    auto entries = kLog().isEmpty() ? std::optional(UserAddUp{}) : engine::ParseJson<UserAddUp>(kLog());
    if (!entries) return;
    entries->logList.push_back({type, QString::number(QDateTime::currentMSecsSinceEpoch()), para});
    kLog = engine::WriteJson(*entries);
}

void VornOperateManager::SaveLocalAccount(const QString& name) {
    if (name == kAccount()) return;
    kAccount = name;
    kLog = engine::WriteJson(UserAddUp{});
}

void VornOperateManager::EnterLeanrScene(const std::optional<data::TScene>& scene) {
    if (scene) HouseScene = scene;
    if (HouseScene) SaveAddUp(AddUpType::EnterScene, engine::ToJson(AddParaJson{HouseScene->id}));
}

void VornOperateManager::DoFinish(engine::Node* room) {
    if (HouseScene) room->setObjectName(HouseScene->id);
    room->SetPosition({});
}

void VornOperateManager::Ping() {
    net::Ask<PingRequest>();
}

std::vector<std::pair<QString, QString>> VornOperateManager::GetPostForm(const QString& field, const QString& value) {
    const int now = HttpConst::Timestamp();
    std::vector<std::pair<QString, QString>> form{{QStringLiteral("PHPSESSID"), HttpConst::PHPSESSID},
                                                  {QStringLiteral("devCode"), HttpConst::devCode()},
                                                  {QStringLiteral("softCode"), util::AppConst::SoftCode()},
                                                  {QStringLiteral("version"), QStringLiteral("0")},
                                                  {QStringLiteral("token"), HttpConst::Token},
                                                  {QStringLiteral("timestamp"), QString::number(now)},
                                                  {QStringLiteral("sign"), HttpConst::Sign(now)},
                                                  {QStringLiteral("device_info"), HttpConst::Device_info()}};
    std::erase_if(form, [](const auto& entry) { return entry.second.isEmpty(); });
    form.emplace_back(field, value);
    return form;
}

}  // namespace house
