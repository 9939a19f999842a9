/*
 * Tests typed text by regular expression, and dates through QDate; a check is as strict as the
 * helper it calls, because Matches anchors the pattern to the whole text and then hands it to
 * Contains, which is content with a match anywhere.
 */
#include "util/VerifyUtil.h"

#include <QDate>
#include <QRegularExpression>

namespace util {

namespace {

bool Contains(const QString& text, const QString& pattern) {
    // Letters and digits of all scripts count where a pattern says \w and \d.
    return QRegularExpression(pattern, QRegularExpression::UseUnicodePropertiesOption).match(text).hasMatch();
}

bool Matches(const QString& text, const QString& pattern) {
    return Contains(text, QRegularExpression::anchoredPattern(pattern));
}

}  // namespace

bool VerifyUtil::IsValidEmail(const QString& text) {
    return Matches(
        text,
        QStringLiteral(
            R"(([\w\-.+]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([\w\-]+\.)+))([a-zA-Z]{2,}|[0-9]{1,3})(\]?))"));
}

bool VerifyUtil::validatePhone(const QString& text) {
    return Matches(text.trimmed(), QStringLiteral(R"(1[3-9]+\d{9})"));
}

bool VerifyUtil::GetNum(const QString& text) {
    // A digit has to come before the point, so "12." passes and ".5" does not.
    return Matches(text, QStringLiteral(R"(-?\d+\.?\d*)"));
}
bool VerifyUtil::validateNum(const QString& text) {
    return Matches(text, QStringLiteral("[0-9]*"));
}

bool VerifyUtil::IsValidDate(const QString& text) {
    // A text that is no real date, such as "2024-2-30", gives an invalid QDate whose year is 0,
    // and so fails the comparison.
    return QDate::fromString(text, QStringLiteral("yyyy-M-d")).year() >= 1753;
}

bool VerifyUtil::validateFax(const QString& text) {
    return Contains(text, QStringLiteral(R"(86-\d{2,3}-\d{7,8})"));
}
bool VerifyUtil::IsDateString(const QString& text) {
    // The brackets are full-width characters of the text itself, not groups.
    return Contains(text, QStringLiteral(R"(（\d{4}）-（\d{1,2}）-（\d{1,2}）)"));
}

bool InputUtil::CheckEmail(const QString& text) {
    return Matches(text, QStringLiteral("[a-zA-Z0-9][a-zA-Z0-9._+-]*@[a-zA-Z0-9._-]{3,}"));
}

bool InputUtil::CheckPasswrd(const QString& text) {
    return Matches(text, QStringLiteral("[a-zA-Z0-9_]{4,15}"));
}

}  // namespace util
