#pragma once
#include <QString>

namespace util {

// Checks of what the user typed.
struct VerifyUtil {
    static bool IsValidEmail(const QString& text);   // an address to send to
    static bool validatePhone(const QString& text);  // a mobile number, blanks around it allowed
    static bool GetNum(const QString& text);         // "-12.5"
    static bool validateNum(const QString& text);    // digits only, or nothing
    static bool IsValidDate(const QString& text);    // "2024-02-09" or "2024-2-9", from 1753 on
    // These look for a match anywhere in the text.
    static bool validateFax(const QString& text);   // "86-755-1234567"
    static bool IsDateString(const QString& text);  // "（2024）-（2）-（9）"
};

struct InputUtil {
    static bool CheckEmail(const QString& text);    // the looser check of the profile
    static bool CheckPasswrd(const QString& text);  // 4 to 15 letters, digits or "_"
};

}  // namespace util
