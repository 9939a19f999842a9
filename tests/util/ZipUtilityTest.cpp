/*
 * Packs files into archives, unpacks them again and compares the contents. Packing and unpacking
 * return an error text, empty on success, while IsWhole tells whether an archive is undamaged. The
 * steps build on each other, since they share one folder and write to the same archive.
 */
#include "util/ZipUtility.h"

#include <QDir>

#include "engine/platform/Device.h"
#include "testing/Testing.h"
#include "util/FileUtil.h"

using namespace util;

TEST(ZipUtility, PacksTheFilesOfOneFolder) {
    const QString root = engine::Device::PersistentPath(), archive = root + "/a.zip";
    // Equal bytes would shrink to almost nothing, so the size check below notices any compression.
    const QByteArray picture(6000, 'x');
    FileUtil::SaveFile(root + "/a/图片.jpg", picture);
    FileUtil::SaveFile(root + "/a/b.jpg", "b");
    FileUtil::SaveFile(root + "/a/inner/c.jpg", "c");
    EXPECT_EQ(ZipUtility::CompressDirectory(root + "/a/", archive), "");
    EXPECT_GT(QFile(archive).size(), picture.size());  // pictures are stored without compression
    EXPECT_EQ(FileUtil::ExtractZipFile(archive, {}, root + "/b"), "");
    // The inner folder is left out: only files directly in the folder are packed.
    EXPECT_EQ(QDir(root + "/b").entryList(QDir::AllEntries | QDir::NoDotAndDotDot), QStringList({"b.jpg", "图片.jpg"}));
    EXPECT_EQ(FileUtil::ReadByte(root + "/b/图片.jpg"), picture);

    EXPECT_TRUE(ZipUtility::IsWhole(archive));
    QFile file(archive);
    // Byte 3000 lies within the picture data, so the structure stays intact and only a check of
    // the contents can notice.
    ASSERT_TRUE(file.open(QIODevice::ReadWrite) && file.seek(3000) && file.putChar('y'));
    file.close();
    EXPECT_FALSE(ZipUtility::IsWhole(archive));

    // Chosen files, with a password, in their order; unpacking tells how far it is.
    EXPECT_EQ(ZipUtility::CompressesFileList(root + "/a", {"/b.jpg", "inner\\c.jpg"}, "secret", archive), "");
    EXPECT_NE(FileUtil::ExtractZipFile(archive, "other", root + "/c"), "");
    QList<double> progress;
    EXPECT_EQ(FileUtil::ExtractZipFile(archive, "secret", root + "/c", [&](double part) { progress << part; }), "");
    // Reported after each of the two files: 1/2, then 2/2.
    EXPECT_EQ(progress, QList<double>({0.5, 1}));
    EXPECT_EQ(FileUtil::ReadByte(root + "/c/inner/c.jpg"), "c");
    FileUtil::SaveFile(root + "/outside.jpg", "o");
    EXPECT_NE(ZipUtility::CompressesFileList(root + "/a", {"../outside.jpg"}, {}, archive), "");

    QDir(root).mkdir("empty");
    EXPECT_EQ(ZipUtility::CompressDirectory(root + "/empty/", archive), "");
    EXPECT_TRUE(ZipUtility::IsWhole(archive));
    EXPECT_NE(ZipUtility::CompressDirectory(root + "/missing/", archive), "");
    // The folder of the archive is not created on demand.
    EXPECT_NE(ZipUtility::CompressDirectory(root + "/a/", root + "/nowhere/a.zip"), "");
}
