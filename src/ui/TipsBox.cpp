#include "ui/TipsBox.h"

#include "engine/core/Object.h"
#include "engine/core/Tween.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"
#include "ui/Saved.h"
#include "util/Util.h"

using namespace engine;

namespace ui {

namespace {

// The boxes whose message is not shown a second time.
std::vector<QPointer<TipsBox>>& Registry() {
    static std::vector<QPointer<TipsBox>> boxes;
    return boxes;
}

QQuickItem* Overlay() {
    return Stage::Current() ? Stage::Current()->Overlay() : nullptr;
}

void Caption(TipsBox* box, QStringView path, const QString& text) {
    if (auto button = OptionalChild<UIButton>(box, path)) button->SetText(text);
}

const char* PresetName(TipsBoxType type) {
    switch (type) {
        case TipsBoxType::UPLOAD_SUCESS:
            return "UI/Tipsbox/TipsBox_Upload_Sucess";
        case TipsBoxType::UPLOAD_ERROR:
            return "UI/Tipsbox/TipsBox_Upload_Error";
        case TipsBoxType::UPLOAD_SPACELESS_AUTO:
            return "UI/Tipsbox/TipsBox_Upload_SpaceLess";
        case TipsBoxType::UPLOAD_SUCESS_INSCENE:
            return "UI/Tipsbox/TipsBox_Upload_Sucess_InScene";
        case TipsBoxType::UPLOAD_ERROR_INSCENE:
            return "UI/Tipsbox/TipsBox_Upload_Error_InScene";
        case TipsBoxType::UPLOAD_SPACELESS_MANUAL:
            return "UI/Tipsbox/TipsBox_Upload_SpaceLess_Manual";
        case TipsBoxType::UPLOAD_CLOUDCAPACITY:
            return "UI/Tipsbox/TipsBox_CloudCapacity";
        case TipsBoxType::UPLOAD_ADDHINT:
            return "UI/Tipsbox/TipsBox_Upload_Hint";
        case TipsBoxType::USER_LOGINHINT:
            return "UI/Tipsbox/TipsBox_Login";
        case TipsBoxType::USER_REGISTER_SUCCESS:
            return "UI/Tipsbox/TipsBox_RegisterSuccess";
        case TipsBoxType::USER_ClLOUD_DELETE:
            return "UI/Tipsbox/TipsBox_CloudDelete";
        case TipsBoxType::USER_ClLOUD_DELETE2:
            return "UI/Tipsbox/TipsBox_CloudDelete2";
        case TipsBoxType::USER_REGISTERSUCCESS_NEW:
            return "UI/Tipsbox/TipsBox_RegisterSuccess_New";
        case TipsBoxType::USER_INVITATIONSUCESS:
            return "UI/Tipsbox/TipsBox_InvitationSuccess";
        case TipsBoxType::USER_UPSOFTWARE:
            return "UI/Tipsbox/TipsBox_UpSoftware";
        case TipsBoxType::USER_ADVERTISINGPOP:
            return "UI/Tipsbox/TipsBox_AdvertisingPop";
    }
    return nullptr;
}

}  // namespace

TipsBox* TipsBox::Make(const char* name, Calls calls) {
    auto box = Templates::Create<TipsBox>(QString::fromLatin1(name), Overlay());
    if (!box) return nullptr;
    const auto wire = [box](QStringView path, Callback call) {
        if (auto button = OptionalChild<UIButton>(box, path)) button->SetOnClick([box, call] { box->Press(call); });
    };
    wire(u"Content/Button_Confirm", calls.confirm);
    wire(u"Content/Button_Cancel", calls.cancel);
    wire(u"Content/Button_UnConfirm", calls.unConfirm);
    if (auto button = OptionalChild<UIButton>(box, u"Content/Button_InputConfirm")) {
        button->SetOnClick([box, call = calls.input] {
            const QString text = GetText(box, u"Content/InputField_Message");
            if (text.trimmed().isEmpty())
                return Child<UIInput>(box, u"Content/InputField_Message")->SetError(QStringLiteral("不能为空"));
            box->Press([&] {
                if (call) call(text);
            });
        });
    }
    return box;
}

void TipsBox::Press(const Callback& call) {
    const QPointer<TipsBox> alive = this;
    // The same message may be shown anew from here on: by a retry that fails at once.
    std::erase_if(Registry(), [this](const auto& box) { return !box || box == this; });
    if (call) Guard(this, "message box", call);
    if (alive) Destroy(this);
}

TipsBox* TipsBox::Showing(const char* child, const QString& text) {
    for (const auto& box : Registry()) {
        if (InService(box) && GetText(box, QStringLiteral("Content/%1").arg(QLatin1String(child))) == text) return box;
    }
    return nullptr;
}

TipsBox* TipsBox::CreatTipbox(const QString& message, const QString& title, Callback confirm, Callback cancle,
                              Callback unConfirm, const QString& confirmName, const QString& unConfirmName) {
    if (TipsBox* showing = Showing("Text_Message", message)) return showing;
    const char* name = unConfirm ? "UI/Tipsbox/TipsBox_Three"
                       : cancle  ? "UI/Tipsbox/TipsBox_Two"
                                 : "UI/Tipsbox/TipsBox_One";
    TipsBox* box = Make(name, {std::move(confirm), std::move(cancle), std::move(unConfirm), {}});
    if (!box) return nullptr;
    box->ChangeTipboxMessage(message, title);
    Caption(box, u"Content/Button_Confirm", confirmName);
    Caption(box, u"Content/Button_UnConfirm", unConfirmName);
    Registry().push_back(box);
    return box;
}

bool TipsBox::CheckNet() {
    if (util::Util::NetAvailable()) return true;
    CreatTipbox(QStringLiteral("该功能需连网操作\n请确认连网后使用"), QStringLiteral("网络已断开"));
    return false;
}

Async<bool> TipsBox::Ask(const QString& message, const QString& title) {
    const Async<bool> answer;
    const auto box = CreatTipbox(
        message, title, [answer] { answer.Finish(true); }, [] {});
    if (box)
        connect(box, &QObject::destroyed, [answer] { answer.Finish(false); });
    else
        answer.Finish(false);
    return answer;
}

TipsBox* TipsBox::CreatKnowTipbox(const QString& message, const QString& title, Callback confirm, Callback know) {
    if (TipsBox* showing = Showing("Text_Message", message)) return showing;
    TipsBox* box = Make("UI/Tipsbox/TipsBox_KnowTips", {std::move(confirm), {}, std::move(know), {}});
    if (!box) return nullptr;
    box->ChangeTipboxMessage(message, title);
    Registry().push_back(box);
    return box;
}

TipsBox* TipsBox::Input(const char* name, const QString& title, const QString& text, Calls calls,
                        const QString& confirmName, const QString& placeholder) {
    if (TipsBox* showing = Showing("Text_Title", title)) return showing;
    TipsBox* box = Make(name, std::move(calls));
    if (!box) return nullptr;
    SetText(box, u"Content/Text_Title", title);
    if (auto input = Child<UIInput>(box, u"Content/InputField_Message")) {
        input->SetInputText(text);
        if (!placeholder.isEmpty()) input->setProperty("placeholder", placeholder);
        input->SetFocused(true);
    }
    Caption(box, u"Content/Button_InputConfirm", confirmName);
    return box;
}

TipsBox* TipsBox::CreateInputTipsBox(const QString& title, const QString& text, TextCallback confirm,
                                     const QString& confirmName, const QString& placeholder) {
    return Input("UI/Tipsbox/TipsBox_Input", title, text, {{}, {}, {}, std::move(confirm)}, confirmName, placeholder);
}

TipsBox* TipsBox::CreateInputTipsBox(const QString& title, const QString& text, TextCallback confirm, Callback cancel,
                                     const QString& confirmName, const QString& placeholder) {
    return Input("UI/Tipsbox/TipsBox_Input_Cancel", title, text, {{}, std::move(cancel), {}, std::move(confirm)},
                 confirmName, placeholder);
}

TipsBox* TipsBox::CreateSelectTipsBox(const QString& name1, Callback call1, const QString& name2, Callback call2,
                                      const QString& name3, Callback call3) {
    TipsBox* box = Make("UI/Tipsbox/TipsBox_Select", {std::move(call1), std::move(call3), std::move(call2), {}});
    Caption(box, u"Content/Button_Confirm", name1);
    Caption(box, u"Content/Button_UnConfirm", name2);
    Caption(box, u"Content/Button_Cancel", name3);
    return box;
}

TipsBox* TipsBox::CreatMessage(TipsBoxType type, const QString& title, const QString& message, Callback confirm,
                               Callback cancel, Callback unConfirm) {
    const char* name = PresetName(type);
    TipsBox* box = name ? Make(name, {std::move(confirm), std::move(cancel), std::move(unConfirm), {}}) : nullptr;
    if (!box) return nullptr;
    if (!title.isEmpty()) SetText(box, u"Content/Text_Title", title);
    if (!message.isEmpty()) SetText(box, u"Content/Text_Message", message);
    return box;
}

void TipsBox::ChangeTipboxMessage(const QString& message, const QString& title) {
    SetText(this, u"Content/Text_Message", message);
    if (!title.isEmpty()) SetText(this, u"Content/Text_Title", title);
}

Tips* Tips::Create(TipsType type, const QString& text, bool active) {
    static QPointer<Tips> last;
    static const char* const names[] = {"MessageHint", "MessageWaring", "Move", "Rotate", "MultiPiece", "LightControl"};
    if (last) Destroy(last);
    last =
        Templates::Create<Tips>(QStringLiteral("UI/Tipsbox/Tips_%1").arg(QLatin1String(names[int(type)])), Overlay());
    if (!last) return nullptr;
    if (!text.isEmpty()) SetText(last, u"Content/Text", text);
    last->Run(active);
    return last;
}

void Tips::Saved() {
    Create(TipsType::MESSAGE_HINT, SavedMessage(QStringLiteral("本机上传成功")));
}

Task Tips::Run(bool active) {
    QQuickItem* content = Child(this, u"Content");
    if (QQuickItem* mark = OptionalChild(this, u"Content/shake")) {
        mark->setVisible(active);
        // Shakes for 5 seconds, 20 units up and down at first, less and less.
        const double rest = mark->y();
        if (active)
            Tween(
                this, 5, 0, 5, [=](double t) { mark->setY(rest + 20 * (1 - t / 5) * std::sin(t * 3 * M_PI)); },
                QEasingCurve::Linear);
    }
    const double hidden = -content->height() - 4, shown = 62;
    Tween(
        this, 1, hidden, shown, [=](double y) { content->setY(y); }, QEasingCurve::OutCubic);
    co_await Seconds{6};
    Tween(
        this, 1, shown, hidden, [=](double y) { content->setY(y); }, QEasingCurve::OutCubic);
    co_await Seconds{2};
    Destroy(this);
}

}  // namespace ui
