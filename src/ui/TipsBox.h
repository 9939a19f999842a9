#pragma once
#include <QQuickItem>
#include <functional>

#include "engine/core/Task.h"

namespace ui {

enum class TipsBoxType {
    UPLOAD_SUCESS = 0,
    UPLOAD_ERROR = 1,
    UPLOAD_SPACELESS_AUTO = 2,
    UPLOAD_SUCESS_INSCENE = 3,
    UPLOAD_ERROR_INSCENE = 4,
    UPLOAD_SPACELESS_MANUAL = 5,
    UPLOAD_CLOUDCAPACITY = 6,
    UPLOAD_ADDHINT = 7,
    USER_LOGINHINT = 8,
    USER_REGISTER_SUCCESS = 10,
    USER_ClLOUD_DELETE = 12,
    USER_ClLOUD_DELETE2 = 13,
    USER_REGISTERSUCCESS_NEW = 16,
    USER_INVITATIONSUCESS = 17,
    USER_UPSOFTWARE = 18,
    USER_ADVERTISINGPOP = 19,
};

using Callback = std::function<void()>;
using TextCallback = std::function<void(const QString&)>;

// The message box, for messages that need an answer. It lies above all views and goes when a button is pressed. A
// message is shown only once while its box is open.
class TipsBox : public QQuickItem {
    Q_OBJECT
 public:
    // One button, two when `cancle` is given, three when `unConfirm` is given.
    static TipsBox* CreatTipbox(const QString& message, const QString& title = {}, Callback confirm = {},
                                Callback cancle = {}, Callback unConfirm = {},
                                const QString& confirmName = QStringLiteral("确定"),
                                const QString& unConfirmName = QStringLiteral("退出"));
    // Shows two buttons. True when the user says yes; false however else the box goes.
    static engine::Async<bool> Ask(const QString& message, const QString& title);
    static TipsBox* CreatKnowTipbox(const QString& message, const QString& title = {}, Callback confirm = {},
                                    Callback know = {});
    static TipsBox* CreateInputTipsBox(const QString& title, const QString& text, TextCallback confirm,
                                       const QString& confirmName = QStringLiteral("保存"),
                                       const QString& placeholder = {});
    static TipsBox* CreateInputTipsBox(const QString& title, const QString& text, TextCallback confirm, Callback cancel,
                                       const QString& confirmName = QStringLiteral("确定"),
                                       const QString& placeholder = {});
    static TipsBox* CreateSelectTipsBox(const QString& name1, Callback call1, const QString& name2, Callback call2,
                                        const QString& name3, Callback call3);
    // A preset box; its texts stand in its template.
    static TipsBox* CreatMessage(TipsBoxType type, const QString& title = {}, const QString& message = {},
                                 Callback confirm = {}, Callback cancel = {}, Callback unConfirm = {});

    // Call it before an action that needs the network. Without a network it tells the user so and returns false.
    static bool CheckNet();

    void ChangeTipboxMessage(const QString& message, const QString& title = {});

 private:
    struct Calls {
        Callback confirm, cancel, unConfirm;
        TextCallback input;
    };
    static TipsBox* Make(const char* name, Calls calls);
    static TipsBox* Showing(const char* child, const QString& text);
    static TipsBox* Input(const char* name, const QString& title, const QString& text, Calls calls,
                          const QString& confirmName, const QString& placeholder);
    void Press(const std::function<void()>& call);
};

enum class TipsType {
    MESSAGE_HINT = 0,
    MESSAGE_WARING,
    MESSAGE_MOVE,
    MESSAGE_ROTATE,
    MESSAGE_PIECE,
    MESSAGE_LIGHTCONTROL
};

// The toast: a short notice that slides in and goes by itself. A new one replaces the last.
class Tips : public QQuickItem {
    Q_OBJECT
 public:
    static Tips* Create(TipsType type, const QString& text = {}, bool active = true);
    static void Saved();  // tells that a product of the user's own was saved

 private:
    engine::Task Run(bool active);
};

}  // namespace ui
