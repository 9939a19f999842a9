#include "util/VerifyUtil.h"

#include <QRegularExpression>

namespace util {

namespace {

bool Matches(const QString& text, const QString& pattern) {
    // Letters and digits of all scripts count where a pattern says \w and \d.
    return QRegularExpression(QRegularExpression::anchoredPattern(pattern), QRegularExpression::UseUnicodePropertiesOption)
        .match(text).hasMatch();
}

}  // namespace

bool VerifyUtil::IsValidEmail(const QString& text) {
    return Matches(text, QStringLiteral(R"(([\w\-.]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([\w\-]+\.)+))([a-zA-Z]{2,4}|[0-9]{1,3})(\]?))"));
}

bool VerifyUtil::validatePhone(const QString& text) { return Matches(text.trimmed(), QStringLiteral(R"(1[3-9]+\d{9})")); }

bool InputUtil::CheckEmail(const QString& text) {
    return Matches(text, QStringLiteral("[a-zA-Z0-9][a-zA-Z0-9._-]*@[a-zA-Z0-9._-]{3,}"));
}

bool InputUtil::CheckPasswrd(const QString& text) { return Matches(text, QStringLiteral("[a-zA-Z0-9_]{4,15}")); }

}  // namespace util
