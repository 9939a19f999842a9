#pragma once
#include <QString>

namespace engine {

enum class Platform { Android, IOS, WindowsPlayer, Editor, Other };
enum class Reachability { None, Carrier, Local };

// Facts of the device and the build. Tests and the desktop set what a real device would report.
struct Device {
    static engine::Platform Platform();  // a desktop build reports itself as an Android tablet
    static QString Model();
    static QString Kind();  // "Handheld"
    static QString SystemText();
    static QString UniqueId();
    static QString Serial();  // "unknown" where the system does not tell it
    static int MemoryMegabytes();
    static QSize ScreenSize();  // in pixels; the size of the window where it does not fill the screen
    static double Dpi();
    static engine::Reachability Reachability();

    static QString PersistentPath();  // the application's own files
    static QString CachePath();
    static QString AlbumPath();  // where the user finds saved pictures
    static QString ApplicationVersion();

    // Replaces any of the above by its name ("platform", "reachability", "persistentPath", …), or a setting by its own
    // name. An empty value takes the replacement back.
    static void Override(const QString& name, const QVariant& value);
};

// Settings of the build: server addresses, passwords that files and peers rely on. Read from config/settings.json,
// compiled in, and from the file that the environment variable STONE_SETTINGS names, which wins.
QJsonValue Setting(const QString& name);

}  // namespace engine
