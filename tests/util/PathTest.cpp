/*
 * Checks how names and ids become paths and addresses, and how file operations treat paths that
 * were refused. PathIn and the functions of Util answer a bad name with an empty string, which
 * callers can hand straight to FileUtil, because it refuses empty paths too. File tests work below
 * the persistent path of the device. Address tests only compare strings.
 */
#include <QDir>

#include "engine/platform/Device.h"
#include "testing/Testing.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using engine::Device;
using util::FileUtil;
using util::PathIn;
using util::Util;

TEST(Paths, NamesFromOutsideStayInTheirFolder) {
    // Refused are the empty name, the dot names, both kinds of slash and a line break, whether the
    // name stands for a folder or for the file at the end.
    for (const char* name : {"", ".", "..", "../db", "a/b", "/etc", "a\\b", "..\\a", "a\nb"}) {
        const QString id = QString::fromUtf8(name);
        EXPECT_EQ(PathIn(Util::ProductPath(), id), QString()) << name;
        EXPECT_EQ(PathIn(Util::ProductPath(), id, QStringLiteral("stone.jpg")), QString()) << name;
        EXPECT_EQ(PathIn(Util::ProductPath(), QStringLiteral("7"), id), QString()) << name;
        EXPECT_EQ(Util::GetPavePath(id), QString()) << name;
        EXPECT_EQ(Util::SceneProductPath(2, id), QString()) << name;
        EXPECT_EQ(Util::GetDirectory(QStringLiteral("SaveHousePic"), id), QString()) << name;
    }
    // Two dots inside a name are allowed, as are spaces and Chinese characters; only ".." as a
    // whole name is refused.
    EXPECT_EQ(PathIn(QStringLiteral("/data"), QStringLiteral("7"), QStringLiteral("石 1..jpg")),
              QStringLiteral("/data/7/石 1..jpg"));
}

TEST(Paths, NothingIsDeletedOrWrittenThroughARefusedPath) {
    const QString stone = PathIn(Util::ProductPath(), QStringLiteral("7"), QStringLiteral("stone.jpg"));
    // The checks below prove nothing unless this file exists, so a failure ends the test here.
    ASSERT_TRUE(FileUtil::SaveFile(stone, "picture"));
    // An empty id would otherwise mean the product folder itself, and deleting it would take every
    // product along.
    EXPECT_FALSE(FileUtil::DeleteDirectoryAndFiles(PathIn(Util::ProductPath(), QString())));
    // Resolves to the product folder itself; the ".." is enough for a refusal.
    EXPECT_FALSE(FileUtil::DeleteDirectoryAndFiles(Util::ProductPath() + QStringLiteral("x/../")));
    EXPECT_FALSE(FileUtil::DeleteFile(Util::ProductPath() + QStringLiteral("../CommonProduct/7/stone.jpg")));
    EXPECT_FALSE(FileUtil::SaveFile(Util::ProductPath() + QStringLiteral("../stone.jpg"), "picture"));
    EXPECT_FALSE(FileUtil::SaveFile({}, "picture"));
    // UnZip returns an error text, so a text that is not empty means failure.
    EXPECT_FALSE(FileUtil::UnZip({}, "PK").isEmpty());
    EXPECT_EQ(FileUtil::ReadByte(stone), "picture");

    EXPECT_TRUE(FileUtil::DeleteDirectoryAndFiles(PathIn(Util::ProductPath(), QStringLiteral("7"))));
    EXPECT_FALSE(QFile::exists(stone));
    // Only folder 7 goes; its parent stays. QFile::exists is true for folders as well.
    EXPECT_TRUE(QFile::exists(Util::ProductPath()));
}

TEST(Paths, FoldersLieWhereOtherVersionsLeftThem) {
    const QString root = Device::PersistentPath();
    EXPECT_EQ(Util::DataPath(), root + QStringLiteral("/VORN/vorn3/"));
    // This folder lies directly under the root, without the VORN part that DataPath has. Changing
    // either prefix would lose the files already stored there.
    EXPECT_EQ(Util::GetDirectory(QStringLiteral("SaveHousePic"), QStringLiteral("Texture")),
              root + QStringLiteral("/vorn3/SaveHousePic/Texture/"));
    EXPECT_EQ(Util::PicturesPath(), root + QStringLiteral("/Pictures/Cache/"));
    // Unlike the folders above, paths for a single id end without a slash.
    EXPECT_EQ(Util::GetPavePath(QStringLiteral("3")), root + QStringLiteral("/VORN/vorn3/Source/pave/3"));
    EXPECT_EQ(Util::SceneProductPath(1, QStringLiteral("3")),
              root + QStringLiteral("/VORN/vorn3/Source/CustomizeProduct/3"));
    // An unknown kind gives an empty path, just like a bad id.
    EXPECT_EQ(Util::SceneProductPath(4, QStringLiteral("3")), QString());
    const QString working = Util::GetTmpPaveCasePath(QStringLiteral("3"));
    // Asking for the working path has already created the folder.
    EXPECT_TRUE(QFile::exists(working));
    Util::ClearTmpPaveDirectory();
    EXPECT_FALSE(QFile::exists(working));
}

TEST(Paths, ADownloadedSceneTellsItsName) {
    const QString id = QStringLiteral("12");
    EXPECT_EQ(Util::GetSceneName(id), QString());
    EXPECT_FALSE(Util::HasFurEffect(id));
    FileUtil::SaveFile(PathIn(Util::ScenePath(), id, QStringLiteral("living.room.m")), "x");
    FileUtil::SaveFile(PathIn(Util::ScenePath(), id, QStringLiteral("furnitureeffect")), "x");
    // The name ends at the first dot, so "living.room.m" gives "living".
    EXPECT_EQ(Util::GetSceneName(id), QStringLiteral("living"));
    // The presence of the file decides, not its content.
    EXPECT_TRUE(Util::HasFurEffect(id));
}

TEST(Addresses, AreBuiltAsTheServersReadThem) {
    const QString a = QStringLiteral("http://files/a.jpg");
    EXPECT_EQ(Util::GetImageUrl(a, 1, 300, 200), a + QStringLiteral("?x-oss-process=image/resize,m_fill,w_300,h_200"));
    EXPECT_EQ(Util::GetImageUrl(a, 2, 300, 200), a + QStringLiteral("?x-oss-process=image/resize,m_lfit,w_300,h_200"));
    // Mode 3 passes on the width alone; mode 0 leaves the address as it is.
    EXPECT_EQ(Util::GetImageUrl(a, 3, 300, 200), a + QStringLiteral("?x-oss-process=image/resize,w_300"));
    EXPECT_EQ(Util::GetImageUrl(a, 0, 300, 200), a);
    EXPECT_EQ(Util::GetImageUrl({}, 1, 300, 200), QString());

    const QString get = QStringLiteral("http://api/zip?");
    // Parameters keep the order given, and each one ends with its separator, also the last.
    EXPECT_EQ(Util::CreateGetData(get, {{"b", "2"}, {"a", "1"}}), get + QStringLiteral("b=2&a=1&"));
    EXPECT_EQ(Util::CreateGetData(get, {{"b", "2"}, {"a", "1"}}, true), get + QStringLiteral("b/2/a/1/"));
    // Without parameters the address gets a closing slash.
    EXPECT_EQ(Util::CreateGetData(QStringLiteral("api"), {}), QStringLiteral("api/"));
    EXPECT_EQ(Util::GetFileName("http://files/Source/Scene/12/room.zip"),
              std::pair(QString("room.zip"), QString("/Source/Scene/12/")));
    // An address with a query gives two empty strings instead of a name with the query attached.
    EXPECT_EQ(Util::GetFileName("http://files/room.zip?a=1"), std::pair(QString(), QString()));

    // The hash ends at the next "&", and a parameter called only "captcha" does not count. The
    // file name runs from the last slash to the "?", but a "?" at the very start does not cut, so
    // "?a.png" stays whole.
    struct {
        const char* url;
        const char* hash;
        const char* file;
    } const cases[] = {{"http://api/pic.png?x=1&captchaHash=ab12&y=2", "ab12", "pic.png"},
                       {"http://api/pic.png?captcha=ab12", "", "pic.png"},
                       {"captchaHash=ab12", "ab12", "captchaHash=ab12"},
                       {"", "", ""},
                       {"?a.png", "", "?a.png"},
                       {"a/b/", "", ""}};
    for (const auto& c : cases) {
        EXPECT_EQ(Util::GetCaptchaHash(c.url), QString(c.hash)) << c.url;
        EXPECT_EQ(Util::GetFileNamePrefix(c.url), QString(c.file)) << c.url;
    }
}
