#pragma once
#include <QColor>

#include "engine/platform/Preference.h"

namespace util {

enum class NetType { lan, test, wan, wang };

enum class AppChannel {
    PC,
    AppStore,
    HuaWei,
    XiaoMi,
    Tencent,
    VIVO,
    OPPO,
    UC,
    Q360,
    Marlux,
    Lenovo,
    Honor,
    DevelopTest = 100
};

// Constants of the build, what follows from the device, and the application's small preferences:
//
//     if (AppConst::AgreePrivacy() == 0) AppConst::AgreePrivacy = 1;
struct AppConst {
    // The build. Its settings are those of config/settings.json.
    static QString Version();
    static AppChannel Channel();
    static QString ChannelName();  // as the server and the reports know it
    static NetType UserNet();
    static QString WebUrl();          // base address of the API, ends in "/"
    static QString WebResource();     // base address of pictures and files, ends in "/"
    static QByteArray ResPassward();  // of protected pictures
    static int FurnitureZone();       // the company that shows its furniture behind a password
    static constexpr bool TalkingData_Analysis = true;
    static inline bool ResetVersion = false;  // reading AppVersion then empties the preferences
    static constexpr int GameFrameRate = 60;
    static inline const QString DB_VORN = QStringLiteral("SqliteDataBase3.db");
    static inline const QString AppName = QStringLiteral("vorn3");
    static inline const QString ExtName = QStringLiteral(".unity3d");
    static inline const QColor COLOR_SELECTED{0, 180, 180};
    static inline const QColor COLOR_BLACK{0, 0, 0};
    // The colours of parts of a floor pattern that have no stone yet.
    static inline const QList<QColor> BLOCK_COLORS{QColor::fromRgbF(1, 0.259f, 0), QColor::fromRgbF(1, 1, 0.098f),
                                                   QColor::fromRgbF(0.0078f, 0.8314f, 0.1961f),
                                                   QColor::fromRgbF(1, 0.5882f, 0.298f)};

    // The device.
    static QString SoftCode();       // the platform, as the server knows it
    static int MAX_TEX_PIXEL();      // longest edge of a surface's picture
    static double ViewScaleRatio();  // of the tools' panels
    static bool IsWideScreen();
    static constexpr int KeyBoardHeight = 600;  // how far panels rise for the keyboard

    // This run.
    static inline bool InScene = false;          // a room is open
    static inline bool ReturnFromScene = false;  // a room was just left: lists restore what they showed, and clear this

    // Kept on the device.
    static QString AppVersion();  // of the installed data; "0.0.0" before the first update
    static void SetAppVersion(const QString& version);
    static inline const engine::Preference<int> AgreePrivacy{"AgreePrivacy"};
    static inline const engine::Preference<int> SceneEnterCount{"scene_enter_count"};
    static inline const engine::Preference<int> KnowAddProduct{"know_add_product"};
    static inline const engine::Preference<int> SceneCustomNew{"Scene_Custom_New"};
    static inline const engine::Preference<QString> MessageRedDot{"Message_Red_Dot"};
    static inline const engine::Preference<QString> CustomSceneActivityBannerImage{"Custom_Scene_Activity_BannerImage"};
    static inline const engine::Preference<int> HotBewPlate{"Hot_NewPlate"};
    static inline const engine::ProtectedPreference PasswordRecord{"Custon_Password_Record"};
    static inline const engine::Preference<int> HomePageAdevrtPop{"Home_Page_Adevrt_Pop"};
    static inline const engine::Preference<int> ZorvikDataUpdata{"zrvVersionFirstUpdate", 1};
    static inline const engine::Preference<int> PushMessageRedirection{"Push_Message_Redirection"};
    static inline const engine::Preference<QString> EnterpriseSelectionRecord{"Enterprise_Selection_Record"};
    static inline const engine::Preference<int> MessageUpdateTime{"MessageUpdateTime"};
};

}  // namespace util
