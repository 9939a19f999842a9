/*
 * Checks that the folders of src/ include one another in the order of the table in README.md,
 * apart from the pairs in known. The table becomes a map from folder to row, and the quoted
 * includes of each .h and .cpp file are then held against it. Paths are relative, so the test must
 * run where README.md and src/ lie.
 */
#include <QDirIterator>
#include <QRegularExpression>

#include "testing/Testing.h"

// README.md lists the folders of src/. Each uses only those above it, or beside it in the same row.
TEST(Folders, UseOnlyThoseAboveThem) {
    const auto read = [](const QString& path) {
        QFile file(path);
        EXPECT_TRUE(file.open(QIODevice::ReadOnly)) << qPrintable(path);
        return QString::fromUtf8(file.readAll());
    };
    static const QRegularExpression name("`(\\w+)`"),
        include("^#include \"((\\w+)/.*)\"", QRegularExpression::MultilineOption);
    QMap<QString, int> rows;
    const QStringList table = read("README.md").section("| folder |", 1).section("\n\n", 0, 0).split('\n');
    for (int row = 0; row < table.size(); ++row)
        for (const auto& folder : name.globalMatch(table[row].section('|', 1, 1))) rows[folder.captured(1)] = row;
    // Both lists are sorted by name, so a folder missing from either side fails here.
    EXPECT_EQ(rows.keys(), QDir("src").entryList(QDir::Dirs | QDir::NoDotAndDotDot, QDir::Name));

    const std::pair<QString, QString> known[]{{"src/models/", "scene/board/"}, {"src/tools/borders/", "patterns/"}};
    QDirIterator files("src", {"*.h", "*.cpp"}, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        const QString file = files.next();
        // A file under src/tools/ looks up tools. A file directly in src/ looks up its own name,
        // finds no row and gets table.size(), which is beyond the last row.
        const int own = rows.value(file.section('/', 1, 1), table.size());  // main.cpp uses all
        for (const auto& used : include.globalMatch(read(file))) {
            const bool isKnown = std::any_of(std::begin(known), std::end(known), [&](const auto& pair) {
                return file.startsWith(pair.first) && used.captured(1).startsWith(pair.second);
            });
            EXPECT_TRUE(isKnown || rows[used.captured(2)] <= own) << qPrintable(file + " uses " + used.captured(1));
        }
    }
}
