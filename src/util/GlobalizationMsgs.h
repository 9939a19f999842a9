/*
 * Keeps shared texts for the user in one place, as constants that code takes by their numbered
 * names.
 */
#pragma once
#include <QString>

namespace util {

// Captions and messages that several pages show. %1 stands for what the page fills in.
struct GlobalizationMsgs {
    static inline const QString TITLE_00001 = QStringLiteral("提示");
    static inline const QString TITLE_00008 = QStringLiteral("网络已断开");
    static inline const QString TITLE_00037 = QStringLiteral("帐户未登录");
    static inline const QString TITLE_00044 = QStringLiteral("要退出场景吗？");
    static inline const QString MSG_00024 = QStringLiteral("请检查网络后重试");
    static inline const QString MSG_00028 = QStringLiteral("帐号超时，请重新登录");
    static inline const QString MSG_00030 = QStringLiteral("密码区分大小写，长度需要在6位~18位之间，只能包含字母、数字和下划线");
    // The limits are only told to the user here; a check elsewhere has to agree with them.
    static inline const QString MSG_00042 = QStringLiteral("尺寸不能小于210mm或者大于 20000mm");
    // Filled in with "3.1" it shows "v3.1".
    static inline const QString MSG_00062 = QStringLiteral("版本更新 <size=24><color=#565656>v%1</color></size>");
};

}  // namespace util
