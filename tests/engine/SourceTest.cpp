#include <QDirIterator>
#include <QRegularExpression>

#include "testing/Testing.h"

namespace {

// What is made in braces, or captured by value, in the operand of a co_await.
QString MadeInside(const QString& source) {
    static const QRegularExpression operand(R"(co_await\b(?:[^;(){}]|(?<call>\((?:[^()]|(?&call))*\)))*)");
    static const QRegularExpression made(R"(\[[^\]&][^\]]*\]\s*(mutable\s*)?[({]|([(,]\s*|\w)\{[^}])");
    for (auto it = operand.globalMatch(source); it.hasNext();) {
        const QString text = it.next().captured();
        if (made.match(text).hasMatch()) return text;
    }
    return {};
}

}  // namespace

// GCC 12 destroys lambdas with captures and records in braces twice when they are made inside a co_await expression. No
// warning tells, and what breaks is memory far away; so the sources are searched for it.
TEST(Sources, MakeNothingInsideACoAwait) {
    for (const char* wrong : {"a = co_await OnWorker([plan] { return 1; });", "a = co_await _cad->Request({id, name});",
                              "co_await _cad->Request(Data{id});"}) {
        EXPECT_NE(MadeInside(wrong), "") << wrong;
    }
    EXPECT_EQ(
        MadeInside(
            "co_await Seconds{0.5}; if (co_await ready) F({1}); co_await NextFrame{}; const Async<int> a = F({1});"),
        "");
    QDirIterator files("src", {"*.cpp", "*.h"}, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        QFile file(files.next());
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        EXPECT_EQ(MadeInside(QString::fromUtf8(file.readAll()).remove(QRegularExpression("//[^\n]*"))), "")
            << file.fileName().toStdString();
    }
}
