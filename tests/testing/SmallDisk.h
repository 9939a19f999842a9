#pragma once
#include <gtest/gtest.h>
#include <sys/mount.h>

#include <QDir>
#include <QFile>
#include <QStorageInfo>

// A small disk in a folder of the test, to be filled. Only root can mount one: elsewhere the test says that it is
// skipped.
//
//     SmallDisk disk(folder, 64);
//     if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
class SmallDisk {
 public:
    static constexpr auto kWhy = "NOT TESTED: a full disk; a small one can be mounted by root only";
    SmallDisk(const QString& folder, int kilobytes) : _folder(folder) {
        QDir().mkpath(folder);
        const std::string size = "size=" + std::to_string(kilobytes) + "k";
        _mounted = mount("tmpfs", folder.toUtf8().constData(), "tmpfs", 0, size.c_str()) == 0;
    }
    ~SmallDisk() {
        if (_mounted) umount2(_folder.toUtf8().constData(), MNT_DETACH);
    }
    SmallDisk(const SmallDisk&) = delete;
    bool IsMounted() const { return _mounted; }
    qint64 Free() const { return QStorageInfo(_folder).bytesAvailable(); }

    // Takes all room except for `leave` bytes; Empty gives it back.
    void Fill(qint64 leave = 0) {
        QFile file(_folder + "/filler");
        file.open(QIODevice::WriteOnly | QIODevice::Append | QIODevice::Unbuffered);
        const QByteArray page(4096, 'x');
        while (Free() > leave && file.write(page) == page.size()) {
        }
    }
    void Empty() { QFile::remove(_folder + "/filler"); }

 private:
    const QString _folder;
    bool _mounted;
};
