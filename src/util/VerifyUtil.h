#pragma once
#include <QString>

namespace util {

// Checks of what the user typed.
struct VerifyUtil {
    static bool IsValidEmail(const QString& text);    // an address to send to
    static bool validatePhone(const QString& text);   // a mobile number, blanks around it allowed
};

struct InputUtil {
    static bool CheckEmail(const QString& text);      // the looser check of the profile
    static bool CheckPasswrd(const QString& text);    // 4 to 15 letters, digits or "_"
};

}  // namespace util
