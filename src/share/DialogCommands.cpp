/*
 * Turns signals about sharing into dialogs, and the dialogs' requests into a finished share. A
 * first signal opens a dialog with the thing to share; the dialog then sends a request signal,
 * whose command prepares the content. For a product this means asking the server for a link before
 * HandOver passes it on, while a small tool gets a picture view on the overlay. BindDialogs sets
 * up these pairs.
 */
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "models/Reports.h"
#include "models/ShareSignals.h"
#include "net/Refusal.h"
#include "records/EStonePage.h"
#include "share/HandOver.h"
#include "share/PosterView.h"
#include "share/RequestShareSceneCmd.h"
#include "share/ShareDialog.h"
#include "ui/OpenCmd.h"
#include "ui/Views.h"
#include "ui/WaitingMask.h"
#include "util/AnalyticsMgr.h"

// The commands that open the dialogs for sharing, and those that the dialogs start.
using namespace engine;
using records::EStonePage, records::ShareSmallToolData;
using ui::ViewManager;

namespace share {

namespace {

class ShowShareProductCmd : public Command {
    void Execute() override {
        const auto product = Arg<data::TProduct>();
        ViewManager::Instance().Open(ui::ShareProductUI(product));
        // A product opened from the full detail page of a real company is tracked as an event with
        // its own name; the rest, including those with enter_id "0", go to the general report. The
        // dialog opens in both cases.
        if (EStonePage(product._usePage) != EStonePage::StoneAllDetail || product.enter_id == u"0")
            return Report(models::Deed::Share, product);
        util::AnalyticsMgr::TrackEventWithProductParas("企业品种详情页", "尝试在企业品种详情页分享", product);
    }
};

class RequestShareProductCmd : public TaskCommand {
    Task Run() override {
        // A copy held by the coroutine, since it is needed again after the wait for the server.
        const auto data = Arg<ShareProductSubmitData>();
        const QPointer<QQuickItem> mask =
            ui::CoverUntilAnswer(this, QStringLiteral("正在准备分享…"));  // else the user would tap twice, or go on
        const ShareProductSubmitResponse reply = co_await net::Ask<ShareProductSubmitRequest>(data);
        // Checked before the reply: if the mask cannot be taken away, the command fails silently
        // and nothing is shared.
        if (!ui::Uncover(mask)) co_return Fail();
        // Status 1 alone is not enough, as the link is read from data below; a reply without it is
        // shown as a refusal.
        if (reply.status != 1 || !reply.data) {
            net::ShowRefusal(QStringLiteral("场景分享"), reply);
            co_return Fail();
        }
        const auto person = _user->GetShareContact(QString::number(data.contact_id));
        HandOver(data.share_way, {data.title, ContactText(person), reply.data->access_url, data.thumb});
    }
    Inject<models::IUserModel> _user;
};

class ShowShareSmallToolCmd : public Command {
    void Execute() override { ViewManager::Instance().OpenOverlay(ui::ShareSmallToolUI(Arg<ShareSmallToolData>())); }
};

class RequestShareSmallToolCmd : public Command {
    void Execute() override {
        auto data = Arg<ShareSmallToolData>();
        const auto person = Inject<models::IUserModel>()->GetShareContact(data.contact);
        // The field arrives as a contact's id and leaves as the text for the picture, so the
        // lookup has to come first. A contact "A" with the number 12 becomes "联系人:A/12"; an
        // unknown id leaves the line empty.
        data.contact = person ? QStringLiteral("联系人:") + person->contact + u'/' + person->contact_info : QString();
        auto view = Templates::Create<SharePictureView>(QStringLiteral("UI/HomePage/MinePage/SharePictureView"),
                                                        Stage::Current()->Overlay());
        // If the template cannot be created, the command ends without a picture or a message.
        if (view) view->InitView(data);
    }
};

}  // namespace

void BindDialogs(Context& context) {
    Templates::Register<ShareView>("ShareBase");
    Templates::Register<ShareProductView>("ShareProductBase");
    Templates::Register<ShareSmallToolView>("ShareSmallToolBase");
    context.BindCommands<models::ShowShareSceneSignal2Cmd, ui::OpenCmd<ui::ShareUI>>();
    context.BindCommands<RequestShareSceneSignal2Cmd, RequestShareSceneCmd>();
    context.BindCommands<models::ShowShareProductSignal2Cmd, ShowShareProductCmd>();
    context.BindCommands<RequestShareProductSignal2Cmd, RequestShareProductCmd>();
    context.BindCommands<models::ShowShareSmallToolSignal2Cmd, ShowShareSmallToolCmd>();
    context.BindCommands<RequestShareSmallToolSignal2Cmd, RequestShareSmallToolCmd>();
}

}  // namespace share
