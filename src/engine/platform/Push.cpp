/*
 * Hands out the shared Push object, whose registration id is looked up in a setting.
 */
#include "engine/platform/Push.h"

#include "engine/core/Singleton.h"
#include "engine/platform/Device.h"

namespace engine {

Push& Push::Instance() {
    return Single<Push>();
}
QString Push::RegistrationId() const {
    return Setting(QStringLiteral("pushRegistration")).toString();
}

}  // namespace engine
