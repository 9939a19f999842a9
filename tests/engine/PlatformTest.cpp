#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <QDir>

#include "engine/platform/Album.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/FilmCache.h"
#include "engine/platform/Location.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Reports.h"
#include "engine/platform/Share.h"
#include "engine/platform/Video.h"
#include "engine/ui/Button.h"
#include "engine/ui/Templates.h"
#include "testing/Browser.h"
#include "testing/SmallDisk.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

QString Write(const QString& path, const QByteArray& bytes) {
    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    EXPECT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(bytes);
    return path;
}

QByteArray Read(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

}  // namespace

TEST(Settings, OutliveTheRunAndSecretsAreUnreadable) {
    const QString device = Device::PersistentPath(), folder = device + QStringLiteral("/settings/");
    const auto startAnew = [&] {
        Device::Override(QStringLiteral("persistentPath"), QString(device + QStringLiteral("/other")));
        EXPECT_EQ(Preferences::GetInt("count", 5), 5);
        EXPECT_EQ(ProtectedStore::Get("password"), "");
        Device::Override(QStringLiteral("persistentPath"), device);
    };
    Preferences::SetInt("count", 7);
    Preferences::SetString("count", "seven");
    ProtectedStore::Set("password", "granite");
    const QString key = ProtectedStore::GetOrMake("key");
    for (const char* name : {"protected", "device.key"})
        EXPECT_EQ(Read(folder + name + ".copy"), Read(folder + name)) << name << ": from the first moment";
    startAnew();
    EXPECT_EQ(Preferences::GetInt("count"), 7);
    EXPECT_EQ(Preferences::GetString("count"), "seven");
    EXPECT_EQ(ProtectedStore::Get("password"), "granite");
    EXPECT_EQ(ProtectedStore::GetOrMake("key"), key);
    EXPECT_EQ(key.size(), 64);
    for (const QString& name : QDir(folder).entryList(QDir::Files)) {
        EXPECT_FALSE(Read(folder + name).contains("granite")) << name.toStdString();
        EXPECT_EQ(QFile::permissions(folder + name) & (QFile::ReadGroup | QFile::ReadOther), 0) << name.toStdString();
    }
    Preferences::DeleteAll();
    EXPECT_EQ(Preferences::GetInt("count"), 0);
    EXPECT_EQ(ProtectedStore::Get("password"), "granite");

    // Secrets lie in two files each: damage to one of them costs nothing, and it is whole again afterwards.
    EXPECT_EQ(TakeLog(), QStringList());
    for (const char* name :
         {"protected", "device.key", "protected.copy", "device.key.copy", "protected", "device.key"}) {
        const QByteArray whole = Read(folder + name);
        Write(folder + name, whole.size() == 32 ? whole.left(31) : "noise" + whole.mid(5));
        startAnew();
        EXPECT_EQ(ProtectedStore::Get("password"), "granite") << name;
        EXPECT_EQ(Read(folder + name), whole) << name;
    }
    EXPECT_EQ(TakeLog(), QStringList());

    // Files that are damaged altogether are kept beside the new ones.
    Write(folder + QStringLiteral("preferences.json"), "{\"int\":{\"cou");
    for (const char* name : {"protected", "protected.copy"}) Write(folder + name, "noise");
    startAnew();
    EXPECT_EQ(Preferences::GetInt("count", 5), 5);
    EXPECT_EQ(ProtectedStore::Get("password"), "");
    EXPECT_EQ(TakeLog().size(), 3);
    EXPECT_EQ(Read(folder + "preferences.json.aside1"), "{\"int\":{\"cou");
    EXPECT_EQ(Read(folder + "protected.aside1"), "noise");
}

// As on a phone that is still locked: a store that cannot be read for a moment is not taken for an empty one.
TEST(Settings, WhatCannotBeReadIsNotWrittenOver) {
    Preferences::SetInt("count", 7);
    const QString key = ProtectedStore::GetOrMake("key"), device = Device::PersistentPath();
    Device::Override(QStringLiteral("persistentPath"), QString(device + QStringLiteral("/other")));
    Preferences::GetInt("count");
    ProtectedStore::Get("key");
    Device::Override(QStringLiteral("persistentPath"), device);
    {
        rlimit files;
        getrlimit(RLIMIT_NOFILE, &files);
        const rlimit none{0, files.rlim_max};
        setrlimit(RLIMIT_NOFILE, &none);
        EXPECT_EQ(Preferences::GetInt("count", 5), 5);
        Preferences::SetInt("count", 6);
        Preferences::Flush();
        EXPECT_EQ(ProtectedStore::GetOrMake("key"), "");
        setrlimit(RLIMIT_NOFILE, &files);
    }
    EXPECT_FALSE(TakeLog().isEmpty());
    EXPECT_EQ(Preferences::GetInt("count"), 7);
    EXPECT_EQ(ProtectedStore::GetOrMake("key"), key);
}

TEST(Settings, AFullDiskEmptiesNoFile) {
    const QString folder = Device::PersistentPath() + "/settings";
    SmallDisk disk(folder, 64);
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    Preferences::SetInt("count", 7);
    const QString key = ProtectedStore::GetOrMake("key");
    Preferences::Flush();
    const QByteArray before = Read(folder + "/preferences.json"), secrets = Read(folder + "/protected");
    disk.Fill();
    Preferences::SetInt("count", 8);
    Preferences::Flush();
    EXPECT_FALSE(ProtectedStore::Set("password", "granite"));
    EXPECT_FALSE(WriteWhole(folder + "/new", "x"));
    EXPECT_EQ(Read(folder + "/preferences.json"), before);
    EXPECT_EQ(Read(folder + "/protected"), secrets);
    EXPECT_FALSE(QFile::exists(folder + "/new"));
    disk.Empty();
    Preferences::SetInt("count", 9);
    Pass(1.0 / 60);
    EXPECT_TRUE(Read(folder + "/preferences.json").contains('9'));
}

TEST(Album, KeepsEveryPictureAndTellsWhenItCouldNot) {
    const QString picture = Write(Device::CachePath() + QStringLiteral("/stone.1.jpg"), "one");
    EXPECT_TRUE(Album::Save(picture));
    Write(picture, "two");
    EXPECT_TRUE(Album::Save(picture));
    EXPECT_EQ(Read(Device::AlbumPath() + QStringLiteral("/stone.1.jpg")), "one");
    EXPECT_EQ(Read(Device::AlbumPath() + QStringLiteral("/stone.1 2.jpg")), "two");

    EXPECT_FALSE(Album::Save(picture + QStringLiteral(".gone")));
    EXPECT_FALSE(Album::Save({}));
    Device::Override(QStringLiteral("albumPath"), picture);  // no folder
    EXPECT_FALSE(Album::Save(picture));
}

TEST(Album, PickedPicturesAreCopied) {
    const QString a = Write(Device::CachePath() + QStringLiteral("/a/1.jpg"), "a"),
                  b = Write(Device::CachePath() + QStringLiteral("/b/1.jpg"), "b");
    const QString folder = Device::CachePath() + QStringLiteral("/picked");
    Album::AnswerNextPick({a, b, a});
    Album::AnswerNextPick({});
    EXPECT_EQ(Album::Pick(folder, 2).Value(),
              QStringList({folder + QStringLiteral("/1.jpg"), folder + QStringLiteral("/1 2.jpg")}));
    EXPECT_EQ(Read(folder + QStringLiteral("/1 2.jpg")), "b");
    EXPECT_TRUE(Album::Pick(folder).Value().isEmpty());
    Album::AnswerNextPick({b});
    EXPECT_EQ(Album::Take(folder).Value(), QStringList(folder + QStringLiteral("/1 3.jpg")));
}

TEST(Album, TheUserPicksByTapping) {
    const QString folder = Device::CachePath() + QStringLiteral("/picked"),
                  pictures = Device::CachePath() + QStringLiteral("/pictures");
    for (const char* name : {"/a.png", "/b.JPG", "/rooms/c.png", "/rooms/d.webp"}) {
        QImage image(400, 300, QImage::Format_RGB32);
        image.fill(name[1] == 'a' ? Qt::darkGreen : Qt::darkRed);
        QDir().mkpath(QFileInfo(pictures + name).path());
        EXPECT_TRUE(image.save(pictures + name));
    }
    Write(pictures + QStringLiteral("/notes.txt"), "no picture");
    Album::AnswerNextPick({pictures + QStringLiteral("/a.png")});
    Album::Pick(folder);  // the next one starts where this one ended

    Stage& stage = TestStage();
    const auto picked = Album::Pick(folder, 2);
    QQuickItem* page = stage.Overlay()->childItems().last();
    const auto cell = [&](const char* name) {
        return OptionalChild(page, QString(QStringLiteral("Content/Pictures/") + QLatin1String(name)));
    };
    ASSERT_TRUE(Until([&] { return cell("b.JPG") != nullptr; }));
    EXPECT_FALSE(cell("notes.txt"));
    Tap(cell("b.JPG"));
    Tap(cell("rooms"));
    ASSERT_TRUE(Until([&] { return cell("c.png") && cell("d.webp"); }));
    Tap(cell("c.png"));
    Pass(0.5);
    Shot(QStringLiteral("pick-pictures"));
    Tap(Child(page, u"Content/Button_Confirm"));
    ASSERT_TRUE(picked.Done());
    EXPECT_EQ(picked.Value(), QStringList({folder + QStringLiteral("/b.JPG"), folder + QStringLiteral("/c.png")}));
    EXPECT_TRUE(stage.Overlay()->childItems().isEmpty());
}

TEST(Album, APhotoIsTakenWithTheCamera) {
    Album::Take(Device::CachePath());
    Destroy(TestStage().Overlay()->childItems().last());  // there is no camera here, so one would be picked
    const std::unique_ptr<QQuickItem> page(
        Templates::Create(QStringLiteral("UI/Platform/TakePhoto"), TestStage().Overlay()));
    ASSERT_TRUE(page);
    Pass(0.1);
    Shot(QStringLiteral("take-photo"));
    EXPECT_FALSE(Child<UIButton>(page.get(), u"Button_Take")->Interactable());
}

TEST(Sharing, LeavesAFolderThatCanBeSentOn) {
    const QString picture = Write(Device::CachePath() + QStringLiteral("/poster.png"), "poster");
    ASSERT_TRUE(Share(ShareTo::Chat,
                      {QStringLiteral("客厅"), QStringLiteral("大理石"), QStringLiteral("http://s/1"), picture}));
    EXPECT_FALSE(Share(ShareTo::QQ, {QStringLiteral("客厅"), {}, {}, picture + QStringLiteral(".gone")}));
    const QDir shares(Device::AlbumPath() + QStringLiteral("/分享"));
    const QStringList folders = shares.entryList(QDir::Dirs | QDir::NoDotAndDotDot);
    ASSERT_EQ(folders.size(), 1);
    EXPECT_TRUE(folders[0].endsWith(QStringLiteral("微信好友")));
    EXPECT_EQ(Read(shares.filePath(folders[0] + QStringLiteral("/poster.png"))), "poster");
    EXPECT_EQ(Read(shares.filePath(folders[0] + QStringLiteral("/分享.txt"))), "客厅\n大理石\nhttp://s/1\n");
}

TEST(Sharing, OnlyWebAddressesReachTheBrowser) {
    Browser browser;
    EXPECT_TRUE(OpenInBrowser(QStringLiteral("https://stone.example/a?b=1")));
    for (const char* address :
         {"", "stone.example", "file:///etc/passwd", "javascript:alert(1)", "http://", "-h", "https:/x;ls"}) {
        EXPECT_FALSE(OpenInBrowser(address)) << address;
    }
    EXPECT_EQ(browser.opened, QStringList(QStringLiteral("https://stone.example/a?b=1")));
}

TEST(Films, FollowTheSteppedClock) {
    Device::Override(QStringLiteral("filmSeconds"), 2);
    Video video(TestStage().Canvas());
    int started = 0, ended = 0, failed = 0;
    QObject::connect(&video, &Video::started, [&] { ++started; });
    QObject::connect(&video, &Video::failed, [&] { ++failed; });
    QObject::connect(&video, &Video::ended, [&] {
        ++ended;
        video.Stop();  // a page may close in its own callback
    });
    const QString file = QDir::current().filePath(QStringLiteral("sample/art/catalogue/film/intro.mp4"));
    video.Open(file);
    EXPECT_EQ(video.Duration(), 0);
    Pass(1);
    EXPECT_EQ(started, 1);
    EXPECT_EQ(video.Duration(), 2000);
    EXPECT_NEAR(video.Time(), 1000, 50);
    video.Pause();
    Pass(5);
    EXPECT_NEAR(video.Time(), 1000, 50);
    video.Seek(1900);
    video.Play();
    Pass(0.5);
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(video.IsPlaying());

    video.SetLoop(true);
    video.Open(file);
    Pass(5);
    EXPECT_TRUE(video.IsPlaying());
    EXPECT_EQ(ended, 1);

    for (const char* source : {"/no/such.mp4", "ftp://films/1.mp4", ""}) video.Open(source), Pass(0.1);
    EXPECT_EQ(failed, 3);
    EXPECT_EQ(started, 2);
    Device::Override(QStringLiteral("filmSeconds"), {});
}

TEST(Films, ThatNobodyPlaysMakeRoomForOthers) {
    const auto keep = [](const char* address, qint64 size) {
        const QString file = FilmCache::File(QUrl(QString(address)));
        EXPECT_TRUE(QDir().mkpath(QFileInfo(file).path()));
        QSaveFile film(file);
        EXPECT_TRUE(film.open(QIODevice::WriteOnly) && film.resize(size) && FilmCache::Keep(film));
        return file;
    };
    const QString first = keep("http://films/1.mp4", 200 << 20), second = keep("http://films/2.mp4", 200 << 20);
    EXPECT_TRUE(first.endsWith(QStringLiteral(".mp4")));
    FilmCache::Touch(first);
    const QString third = keep("http://films/3.mp4", 200 << 20);
    EXPECT_TRUE(QFile::exists(first) && QFile::exists(third));
    EXPECT_FALSE(QFile::exists(second));
    EXPECT_TRUE(QFile::exists(keep("http://films/4.mp4", 600 << 20))) << "what is wanted now stays, whatever its size";
    EXPECT_FALSE(QFile::exists(first) || QFile::exists(third));
}

TEST(Films, AreReallyDecoded) {
    QQuickItem frame(TestStage().Canvas());
    Album::Take(Device::CachePath());  // looking for a camera first changes nothing
    Destroy(TestStage().Overlay()->childItems().last());
    frame.setSize({1280, 720});
    Film* film = OpenMediaFilm(
        QUrl::fromLocalFile(QDir::current().filePath(QStringLiteral("sample/art/catalogue/film/intro.mp4"))), &frame);
    film->SetMuted(true);
    film->Play();
    EXPECT_TRUE(Until([&] { return film->Time() > 200; }));
    EXPECT_EQ(film->FrameSize(), QSize(1280, 720));
    EXPECT_EQ(film->Duration(), 9960);
    film->Pause();
    EXPECT_FALSE(film->IsPlaying());
    // A wall of wood beside the marble: 132, 94 and 66 in the film.
    film->Seek(5000);
    EXPECT_TRUE(Until([] {
        const QImage wood =
            TestStage().Capture().copy(190, 70, 50, 170).scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        const QColor colour = wood.pixelColor(0, 0);
        return std::abs(colour.red() - 132) < 6 && std::abs(colour.green() - 94) < 6 &&
               std::abs(colour.blue() - 66) < 6;
    })) << "stone has its own colours in a film, too";

    // A user who drags the film to its end sees the last picture: a room, nearly dark, with a lamp.
    film->SetLoop(true);
    film->Seek(film->Duration());
    EXPECT_TRUE(Until([] {
        const QImage end = TestStage().Capture();
        const int lamp = qGray(end.pixel(725, 172)), wood = qGray(end.pixel(680, 100));
        return lamp < 60 && lamp > wood + 8;
    }));
    EXPECT_FALSE(film->IsPlaying());
    film->Play();
    EXPECT_TRUE(Until([&] { return film->Time() < 5000; })) << "it goes round";
}

TEST(Films, MusicNeedsNoSoundDevice) {
    const auto number = [](quint32 value, int bytes) {
        return QByteArray(reinterpret_cast<const char*>(&value), bytes);
    };
    const QByteArray samples(2 * 8000, '\0');
    const QByteArray wave = "RIFF" + number(36 + samples.size(), 4) + "WAVEfmt " + number(16, 4) + number(1, 2) +
                            number(1, 2) + number(8000, 4) + number(16000, 4) + number(2, 2) + number(16, 2) + "data" +
                            number(samples.size(), 4) + samples;
    QQuickItem frame(TestStage().Canvas());
    Film* film =
        OpenMediaFilm(QUrl::fromLocalFile(Write(Device::CachePath() + QStringLiteral("/tone.wav"), wave)), &frame);
    film->Play();
    EXPECT_TRUE(Until([&] { return film->Duration() == 1000; }));
    EXPECT_TRUE(film->IsPlaying());
}

TEST(Place, ComesFromTheSettings) {
    const auto after = [](const QVariantMap& setting) {
        Device::Override(QStringLiteral("location"), setting);
        Location::Start();
        return Location::GetStatus();
    };
    EXPECT_EQ(after({{"latitude", 24.5}, {"longitude", 118.25}}), Location::Running);
    EXPECT_TRUE(Location::IsEnabled());
    EXPECT_EQ(Location::Latitude(), 24.5);
    EXPECT_EQ(Location::Longitude(), 118.25);
    EXPECT_EQ(after({{"status", "initialising"}}), Location::Initialising);
    EXPECT_EQ(after({{"status", "failed"}}), Location::Failed);
    after({{"enabled", false}});
    EXPECT_FALSE(Location::IsEnabled());
    Location::Stop();
    EXPECT_EQ(Location::GetStatus(), Location::Stopped);
    Device::Override(QStringLiteral("location"), {});
}

TEST(Crashes, AreWrittenDownAndStillEndTheProgram) {
    const pid_t child = fork();
    if (child == 0) {
        CrashReports::Start({});
        abort();
    }
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGABRT);
    EXPECT_TRUE(Read(CrashReports::File()).contains("abort"));
    EXPECT_EQ(QFile::permissions(CrashReports::File()) & (QFile::ReadGroup | QFile::ReadOther), 0);
}
