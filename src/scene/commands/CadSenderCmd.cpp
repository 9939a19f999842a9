#include "scene/commands/CadSenderCmd.h"

#include "data/SqlMgr.h"
#include "ui/TipsBox.h"
#include "ui/WaitingMask.h"
#include "util/AnalyticsMgr.h"
#include "util/VerifyUtil.h"

using engine::Inject;
using ui::TipsBox;
using util::AnalyticsMgr;

namespace scene {

void AddField(engine::HttpRequest& form, const QString& name, CadSendType type) {
    constexpr const char* kNames[] = {"waveguideLine", "waterknife", "scene", "sceneLine"};
    net::AddField(form, name, QString::fromLatin1(kNames[int(type)]));
}

void AskForCad(CadSenderRequestData drawing, std::function<void()> sending, const QString& typed) {
    const Inject<models::IUserModel> user;
    TipsBox::CreateInputTipsBox(
        QStringLiteral("CAD图纸发送到邮箱"), typed.isEmpty() ? user->CadSendEmail() : typed,
        [=](const QString& text) {
            const QString email = text.trimmed();
            if (!util::VerifyUtil::IsValidEmail(email)) {
                TipsBox::CreatTipbox(QStringLiteral("邮箱格式有误"), QStringLiteral("输入错误"),
                                     [=] { AskForCad(drawing, sending, text); });
                return;
            }
            user->SetCadSendEmail(email);
            if (sending) sending();
            Inject<CadSenderSignal2Cmd>()->Dispatch(drawing);
        },
        [] {}, QStringLiteral("确定"));
}

engine::Task CadSenderCmd::Run(CadSenderRequestData drawing) {
    drawing.receiver = _user->CadSendEmail();
    const QPointer<QQuickItem> mask =
        ui::CoverUntilAnswer(this, QStringLiteral("正在发送…"));  // a second tap would mail it twice
    const CadScenderResponse reply = co_await net::Ask<CadSenderRequest>(drawing);
    const bool waits = ui::Uncover(mask);
    const bool isSent = reply.status == 1;
    Inject<CadSenderDoneSignal>()->Dispatch(isSent ? reply.id : 0);
    if (!isSent) {
        if (!reply.SessionEnded())
            TipsBox::CreatTipbox(reply.message.isEmpty() ? QStringLiteral("CAD发送失败") : reply.message);
        co_return Fail();
    }
    if (waits) TipsBox::CreatTipbox(QStringLiteral("CAD发送成功"));
    const QString event = QStringLiteral("场景内部功能按钮统计");
    if (drawing.type == CadSendType::sceneLine)
        AnalyticsMgr::TrackEventWithLabel(event, "线型CAD下载");
    else if (const auto room = drawing.type == CadSendType::scene
                                   ? data::SqlMgr::Instance().GetHouseSceneById(drawing.id)
                                   : std::nullopt)
        AnalyticsMgr::TrackEventWithSceneParas(event, "成功下载CAD", *room);
}

}  // namespace scene
