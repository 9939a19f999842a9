/*
 * Checks the file helpers on real files: saving, copying folders, unpacking archives, scrambling
 * packages, enciphering pictures and computing digests. A common rule is that a target holds
 * either its old or its new content, which is tested by killing a child process in the middle of
 * writing. Archives are built with libzip and partly changed byte by byte afterwards.
 * ExtractZipFile reads an archive from disk and UnZip takes its bytes; both return an empty string
 * on success and a message otherwise.
 */
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>
#include <zip.h>

#include <QBuffer>
#include <QDir>
#include <csignal>

#include "testing/Testing.h"
#include "util/DesForImage.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using util::DesForImage;
using util::FileUtil;
using util::Util;

namespace {

using Entries = std::vector<std::pair<const char*, QByteArray>>;

// An archive on disk; entries without bytes are folders.
QString Archive(const Entries& entries, const char* password = nullptr) {
    // Each call writes to the same path, so an archive is gone as soon as the next one is built.
    const QString path = Util::GetCachPaht() + QStringLiteral("package.zip");
    zip_t* archive = zip_open(QFile::encodeName(path).constData(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    for (const auto& [name, bytes] : entries) {
        if (bytes.isEmpty()) {
            zip_dir_add(archive, name, 0);
            continue;
        }
        // libzip reads the buffer only in zip_close and, with the last argument of the source at
        // 0, doesn't free it. The entries have to live until then.
        const auto index = zip_file_add(
            archive, name, zip_source_buffer(archive, bytes.constData(), zip_uint64_t(bytes.size()), 0), 0);
        // Stored without compression, so that the tests can find sizes and content as plain bytes.
        zip_set_file_compression(archive, zip_uint64_t(index), ZIP_CM_STORE, 0);
        if (password) zip_file_set_encryption(archive, zip_uint64_t(index), ZIP_EM_AES_256, password);
    }
    EXPECT_EQ(zip_close(archive), 0);
    return path;
}

// Gives sorted paths relative to the folder, since the iterator promises no order. Hidden files
// are included, so forgotten temporary files show up, but empty folders don't.
QStringList FilesBelow(const QString& folder) {
    QStringList files;
    QDirIterator all(folder, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
    while (all.hasNext()) files << all.next().mid(folder.size() + 1);
    files.sort();
    return files;
}

// Runs `write` in a process that the system kills in the middle of the first long file, as if the power went.
template <class F>
bool DiesIn(F write) {
    const pid_t child = fork();
    if (child == 0) {
        // Once a file has reached 65536 bytes, writing more raises SIGXFSZ, which ends the process
        // by default. The core limit of 0 avoids a dump for this expected death.
        const rlimit file{1 << 16, 1 << 16}, core{0, 0};
        setrlimit(RLIMIT_FSIZE, &file);
        setrlimit(RLIMIT_CORE, &core);
        write();
        // Leaves without running the exit handlers copied from the parent. Getting here means that
        // nothing was killed, and DiesIn returns false.
        _exit(0);
    }
    int status = 0;
    return waitpid(child, &status, 0) == child && WIFSIGNALED(status) && WTERMSIG(status) == SIGXFSZ;
}

}  // namespace

TEST(Files, AFileIsOldOrNewButNeverHalf) {
    const QString path = Util::GetCachPaht() + QStringLiteral("new folder/design.json");
    ASSERT_TRUE(FileUtil::SaveFile(path, "old"));
    // One MiB is far beyond the limit of 64 KiB, so the child dies while writing. The parent then
    // has to find the old content complete.
    EXPECT_TRUE(DiesIn([&] { FileUtil::SaveFile(path, QByteArray(1 << 20, 'n')); }));
    EXPECT_EQ(FileUtil::ReadByte(path), "old");
    ASSERT_TRUE(FileUtil::SaveFile(path, "new"));
    EXPECT_EQ(FileUtil::ReadByte(path), "new");
    // design.json is a file, so no folder can be made in its place.
    EXPECT_FALSE(FileUtil::SaveFile(path + QStringLiteral("/below a file"), "x"));
}

TEST(Files, AFolderIsCopiedOverAnother) {
    // The target "ab" begins with the name of the source "a" without lying inside it. Comparing
    // plain prefixes would refuse this copy.
    const QString root = Util::GetCachPaht() + QStringLiteral("copies/"), from = root + 'a', to = root + "ab";
    // Each file contains its own path, so the content tells later which folder it came from.
    for (const char* name : {"a/new", "a/.hidden/deep/x", "ab/new", "ab/other"}) FileUtil::SaveFile(root + name, name);
    QDir().mkpath(from + "/empty");
    EXPECT_TRUE(FileUtil::CopyDirectory(from, to));
    EXPECT_EQ(FilesBelow(to), QStringList({".hidden/deep/x", "new", "other"}));
    EXPECT_EQ(FileUtil::ReadByte(to + "/new"), "a/new");
    EXPECT_TRUE(QFile::exists(to + "/empty"));

    testing_ui::TakeLog();
    // A missing source counts as success: no target is made and nothing is logged.
    EXPECT_TRUE(FileUtil::CopyDirectory(root + "gone", root + "c"));
    EXPECT_FALSE(QFile::exists(root + "c"));
    EXPECT_EQ(testing_ui::TakeLog().size(), 0);
    // The folder itself and places below it are refused, also when the case differs or the path
    // takes a detour through "ab/..". The source must be unchanged after each attempt.
    for (const char* below : {"a", "a/", "a/b", "A/b/c", "ab/../a/b"}) {
        EXPECT_FALSE(FileUtil::CopyDirectory(from, root + below)) << below;
        EXPECT_EQ(FilesBelow(from), QStringList({".hidden/deep/x", "new"})) << below;
    }
    EXPECT_EQ(testing_ui::TakeLog().filter("父目录不能拷贝到子目录！").size(), 4);
    EXPECT_FALSE(FileUtil::CopyDirectory(from, to + "/new"));  // a file stands there
}

TEST(Files, AnArchiveIsUnpackedWholeOrNotAtAll) {
    const QString folder = Util::ScenePath() + QStringLiteral("7");
    const QString archive = Archive({{"room.m", "room"}, {"a/", {}}, {"a/b/effect", QByteArray(1 << 20, 'e')}});
    // room.m comes first and is small enough to be written completely, yet nothing of the folder
    // may be visible after the death in the second file.
    EXPECT_TRUE(DiesIn([&] { FileUtil::ExtractZipFile(archive, {}, folder); }));
    EXPECT_FALSE(QFile::exists(folder));

    EXPECT_EQ(FileUtil::ExtractZipFile(archive, {}, folder), QString());
    EXPECT_EQ(FilesBelow(folder), QStringList({"a/b/effect", "room.m"}));
    // The killed attempt must not leave a working folder beside the finished one.
    EXPECT_EQ(QDir(Util::ScenePath()).entryList(QDir::Dirs | QDir::NoDotAndDotDot), QStringList("7"));

    // A newer package goes over the older one; other files in the folder stay.
    FileUtil::SaveFile(folder + QStringLiteral("/Cache/preview.jpg"), "p");
    EXPECT_EQ(FileUtil::ExtractZipFile(Archive({{"room.m", "newer room"}}), {}, folder), QString());
    EXPECT_EQ(FilesBelow(folder), QStringList({"Cache/preview.jpg", "a/b/effect", "room.m"}));
    EXPECT_EQ(FileUtil::ReadByte(folder + QStringLiteral("/room.m")), "newer room");

    QByteArray damaged = FileUtil::ReadByte(Archive({{"room.m", QByteArray(500, 'r')}}));
    // The local header takes 30 bytes and the name 6, so with 500 bytes of content position 100
    // lies within the content. The archive still opens, but its checksum no longer fits.
    damaged[100] = 'x';
    EXPECT_FALSE(FileUtil::UnZip(folder, damaged).isEmpty());
    // The directory of a ZIP file is at its end, so the first 300 bytes don't contain it.
    EXPECT_FALSE(FileUtil::UnZip(folder, damaged.left(300)).isEmpty());
    EXPECT_FALSE(FileUtil::ExtractZipFile(QStringLiteral("/no/archive"), {}, folder).isEmpty());
    EXPECT_EQ(FileUtil::ReadByte(folder + QStringLiteral("/room.m")), "newer room");
}

// Otherwise it could fill the disk, although there is room for the size that it announces.
TEST(Files, AnArchiveIsNotLargerThanItSays) {
    QByteArray archive = FileUtil::ReadByte(Archive({{"room.m", QByteArray(500, 'r')}}));
    // 500 is 0x01F4, stored as f4 01 00 00 with the lowest byte first. Packed and unpacked size
    // stand side by side and are equal without compression; this sets the unpacked one to 7
    // wherever the pair occurs.
    archive.replace(QByteArray::fromHex("f4010000f4010000"), QByteArray::fromHex("f401000007000000"));
    EXPECT_EQ(FileUtil::UnZip(Util::ScenePath() + QStringLiteral("7"), archive), "room.m: larger than it says");
}

TEST(Files, AnArchiveCannotWriteOutsideOfItsFolder) {
    for (const char* name : {"../out.txt", "a/../../out.txt", "/tmp/stone-out.txt", "..\\out.txt", "a/..", ".."}) {
        const QString folder = Util::ScenePath() + QStringLiteral("7");
        // The good entry comes first. It must not be kept either, since one bad name refuses the
        // whole archive.
        const QString archive = Archive({{"good.txt", "good"}, {name, "bad"}});
        // Taken after the archive has been written, so that package.zip itself can't count as a
        // change.
        const QStringList before = FilesBelow(Util::DataPath());
        EXPECT_FALSE(FileUtil::ExtractZipFile(archive, {}, folder).isEmpty()) << name;
        EXPECT_FALSE(FileUtil::UnZip(folder, FileUtil::ReadByte(archive)).isEmpty()) << name;
        EXPECT_EQ(FilesBelow(Util::DataPath()), before) << name;
        EXPECT_FALSE(QFile::exists(QStringLiteral("/tmp/stone-out.txt")));
    }
}

TEST(Files, NamesInArchivesAreChineseInWhateverCode) {
    // Archive() gets a plain placeholder, which is then exchanged for the raw bytes of the name.
    // Both must have the same length, as the archive records lengths and positions: 石材.txt has 3 +
    // 3 + 4 = 10 bytes, like 123456.txt.
    const std::tuple<const char*, QByteArray, QString> cases[] = {
        {"é石.txt", "é石.txt", "é石.txt"},  // marked as UTF-8
        {"123456.txt", "石材.txt", "石材.txt"},
        {"12.txt", "\xCA\xAF.txt", "石.txt"},  // GBK that might be UTF-8
        {"123456.txt", "\xB6\xD4\xBB\xA8/1.txt", "对花/1.txt"},
        {"12.txt", "\xD5\x5C.txt", "誠.txt"},  // half of it looks like a separator
    };
    for (const auto& [placeholder, name, expected] : cases) {
        QByteArray archive = FileUtil::ReadByte(Archive({{placeholder, "x"}}));
        archive.replace(placeholder, name);
        const QString folder = Util::ScenePath() + expected.left(2);
        EXPECT_EQ(FileUtil::UnZip(folder, archive), QString());
        EXPECT_EQ(FilesBelow(folder), QStringList(expected));
        QDir(folder).removeRecursively();
    }
    QByteArray archive = FileUtil::ReadByte(Archive({{"12345678.txt", "x"}}));
    // Again 12 bytes for 12 bytes. A name that needs converting is still checked for leaving the
    // folder.
    archive.replace("12345678.txt", "../\xCA\xAF/ab.txt");
    EXPECT_FALSE(FileUtil::UnZip(Util::ScenePath() + QStringLiteral("7"), archive).isEmpty());
}

TEST(Files, AnArchiveWithAPasswordNeedsIt) {
    const QString archive = Archive({{"room.m", "room"}}, "sesame"), folder = Util::ScenePath() + QStringLiteral("7");
    EXPECT_FALSE(FileUtil::ExtractZipFile(archive, QStringLiteral("wrong"), folder).isEmpty());
    EXPECT_EQ(FileUtil::ExtractZipFile(archive, QStringLiteral("sesame"), folder), QString());
}

TEST(Files, ScenePackagesAreScrambledBothWays) {
    const QByteArray bundle = "glTF scene bytes", package = FileUtil::Encrypt(bundle);
    const qsizetype trailer = package.size() - bundle.size();
    EXPECT_GT(trailer, 0);
    EXPECT_FALSE(package.contains("glTF"));
    EXPECT_EQ(FileUtil::Decrypt(package), bundle);
    // If both ends are scrambled with the same value, it cancels out here: (a ^ k) ^ (b ^ k) = a ^
    // b. The test thus needn't know the value.
    EXPECT_EQ(char(package.back() ^ package.front()),
              char(bundle.back() ^ bundle.front()));  // the last byte stays last
    // A package no longer than the trailer has no content, so the result is empty and nothing is
    // read past its ends.
    for (qsizetype size : {qsizetype(0), qsizetype(1), trailer})
        EXPECT_EQ(FileUtil::Decrypt(package.left(size)), QByteArray()) << size;
    EXPECT_EQ(FileUtil::Encrypt({}), QByteArray());
}

TEST(Files, ProtectedPicturesOpenWithTheBuildsPassword) {
    // Written by another program with single DES.
    EXPECT_EQ(DesForImage::DesDecodeFile(QByteArray::fromHex("6fda5a2e47d8e8b3")), "stone");

    QImage image(30, 20, QImage::Format_RGB888);
    image.fill(Qt::darkGreen);
    const QString plain = Util::GetCachPaht() + QStringLiteral("plain.png"),
                  hidden = Util::GetCachPaht() + QStringLiteral("hidden.jpg");
    ASSERT_TRUE(FileUtil::SaveTexture(engine::Texture(image), plain, true));
    ASSERT_TRUE(FileUtil::SaveFile(hidden, DesForImage::DesEncodeFile(FileUtil::ReadByte(plain))));

    const auto texture = FileUtil::ReadTexutre(hidden, true);
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->Image().size(), QSize(30, 20));
    EXPECT_EQ(texture->Image().pixelColor(5, 5), QColor(Qt::darkGreen));
    EXPECT_EQ(texture->Name(), hidden);

    // The flag has to match the file in both directions: enciphered bytes aren't an image, and a
    // plain image doesn't decipher to one.
    EXPECT_FALSE(FileUtil::ReadTexutre(hidden, false));
    EXPECT_FALSE(FileUtil::ReadTexutre(plain, true));
    testing_ui::TakeLog();
    EXPECT_FALSE(FileUtil::ReadTexutre(plain + QStringLiteral(".gone")));
    EXPECT_EQ(testing_ui::TakeLog().size(), 1);
}

TEST(Files, DigestsAreThoseThatPeersCompute) {
    const QString path = Util::GetCachPaht() + QStringLiteral("empty");
    FileUtil::SaveFile(path, {});
    // This is the well-known MD5 of no bytes at all. An empty file therefore has a digest, whereas
    // a missing file gives an empty string.
    EXPECT_EQ(Util::md5file(path), QStringLiteral("d41d8cd98f00b204e9800998ecf8427e"));
    EXPECT_EQ(Util::md5file(path + u'x'), QString());
    EXPECT_EQ(Util::md5(QStringLiteral("石材")), QStringLiteral("153d187e9a9e580e595170b03b3b99ab"));
}
