#include "util/IdentityHeaders.h"

#include "util/AppConst.h"
#include "util/HttpConst.h"

namespace util {

QHash<QByteArray, QByteArray> IdentityHeaders() {
    return {{"vorn-soft-code", AppConst::SoftCode().toUtf8()},
            {"vorn-dev-uniqid", HttpConst::devCode().toUtf8()},
            {"vorn-platform-id", HttpConst::platformId().toUtf8()},
            {"vorn-device-info", HttpConst::Device_info().toUtf8()},
            {"vorn-timestamp", QByteArray::number(HttpConst::Timestamp())},
            {"vorn-channel", AppConst::ChannelName().toUtf8()},
            {"Cookie", "PHPSESSID=" + HttpConst::PHPSESSID.toUtf8()}};
}

}  // namespace util
