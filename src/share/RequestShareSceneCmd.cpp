/*
 * Turns the chosen rooms into one share on the server and passes it on in the way that was asked
 * for. Run uploads either a panorama in one request or the cases one by one; both paths end in
 * Take, which puts the share into _submit. Send then works from that field, as it does when the
 * caller brought a share along. Refusals go into _answer, so the caller gets the message when no
 * share came about.
 */
#include "share/RequestShareSceneCmd.h"

#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "models/PageState.h"
#include "scene/camera/Hots.h"
#include "scene/commands/ShareSceneCmd.h"
#include "scene/core/SceneMgr.h"
#include "share/HandOver.h"
#include "share/PosterView.h"
#include "share/ShareRecords.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/Util.h"
#include "util/ZipUtility.h"

using engine::Task;
using models::PageState;
using util::PathIn, util::Util, util::ZipUtility;

namespace share {

namespace {

// The marks in the open room, if this is the room that is shared.
std::optional<QString> HotsOf(const TSceneShareCase& shared) {
    // The marks come from the room that is open now, so they only fit a case with the same scene
    // id. No marks and an empty list both give nullopt.
    const scene::SceneMgr& room = scene::SceneMgr::Instance();
    if (!util::AppConst::InScene || room.Scene().id != shared.sceneId) return {};
    const auto hots = scene::GetHotDatas(room.Scene().type_id);
    return hots && !hots->empty() ? std::optional(engine::WriteJson(SceneHots{*hots})) : std::nullopt;
}

net::ResponseBase NoFiles() {
    net::ResponseBase reply;
    reply.message = QStringLiteral("方案的图片未能读取，请检查设备的存储空间");
    return reply;
}

}  // namespace

QString ContactText(const std::optional<records::Contact>& person) {
    return person ? QStringLiteral("联系人:%1\n联系电话:%2").arg(person->contact, person->contact_info) : QString();
}

Task RequestShareSceneCmd::Run() {
    _cases = Arg<Cases>();
    _submit = Arg<ShareSceneSubmitData>();
    if (_cases.empty()) co_return;
    _scene = data::SqlMgr::Instance().GetHouseSceneById(_cases.front().sceneId);
    // A refused upload simply returns; the share that is still missing afterwards tells Run that
    // it failed.
    if (!_submit.share) co_await (_scene && scene::IsSurround(*_scene) ? UploadSurround() : UploadSceneShareCaseList());
    if (!_session.Lasts()) co_return Fail();
    if (_submit.share) Send();
    _answer.data = _submit.share;
    // The caller hears of success and refusal alike; Fail follows afterwards for the command
    // itself.
    Arg<ShareAnswer>().Finish(_answer);
    if (!_submit.share) Fail();
}

// Uploads the cases, beginning with the last one, and makes one share of them.
Task RequestShareSceneCmd::UploadSceneShareCaseList() {
    // With the cases A and B, B goes up first and template_ids becomes [B, A].
    for (auto shared = _cases.rbegin(); shared != _cases.rend(); ++shared) {
        ShareSceneUploadData data{shared->sceneId,         shared->type,   shared->name, {},
                                  shared->template_origin, HotsOf(*shared)};
        // Only cases with template_origin 1 carry files here; their folder is named by the case id
        // and packed on a worker.
        if (shared->template_origin == 1) {
            const QString folder = PathIn(Util::SceneSharePath(), shared->id);
            data.scene_zip = co_await engine::OnWorker([folder] { return ZipUtility::Pack(folder); });
            if (data.scene_zip.isEmpty()) co_return Refuse(NoFiles());
            if (_session.IsOver()) co_return;
        }
        const ShareSceneUploadResponse reply = co_await net::Ask<ShareSceneUploadRequest>(data);
        if (reply.status != 1 || !reply.data) co_return Refuse(reply);
        // Noted case by case, so the ids of cases already uploaded stay even if a later upload is
        // refused.
        _user->SetSceneShareCaseTemplateId(shared->id, reply.data->template_id);
        _submit.template_ids.push_back(reply.data->template_id);
    }
    Take(co_await net::Ask<ShareSceneSubmitRequest>(_submit));
}

Task RequestShareSceneCmd::UploadSurround() {
    SceneShareAutoRequestData data;
    data.scene_id = _scene->id;
    data.title = _submit.title;
    data.scene_type = _scene->type_id;
    data.frames = PageState::SurroundSceneShareFrames();
    data.files.assign(PageState::sceneShareArray.begin(), PageState::sceneShareArray.end());
    // The files of a panorama lie one level deeper, in the subfolder 1 of the last case.
    const QString folder = PathIn(Util::SceneSharePath(), _cases.back().id, QStringLiteral("1"));
    data.file = co_await engine::OnWorker([folder] { return ZipUtility::Pack(folder); });
    if (data.file.isEmpty()) co_return Refuse(NoFiles());
    if (_session.IsOver()) co_return;
    Take(co_await net::Ask<SceneShareAutoRequest>(data));
}

void RequestShareSceneCmd::Take(const ShareSceneSubmitResponse& reply) {
    if (reply.status != 1 || !reply.data) return Refuse(reply);
    _submit.share = reply.data;
}

void RequestShareSceneCmd::Send() const {
    // A copy, so the changes below do not reach the answer, which Run fills from _submit.share.
    TShare share = *_submit.share;
    share.share_way = _submit.share_way;
    // Stored before the title is replaced for DownQR, so the record keeps the server's title but
    // has the way of sending.
    KeepShare(share);
    const auto person = _user->GetShareContact(QString::number(_submit.contact_id));
    const QString pic = _cases.front().pic;
    switch (share.share_way) {
        case EShareWay::Friends: {
            Poster poster = PosterOf(_user->LocalUserInfo(), share, person);
            if (_scene) poster.look = LookOf(*_scene);
            auto view = engine::Templates::Create<ShareFriendsView>(
                QStringLiteral("UI/HomePage/MinePage/ShareFriendsView"), engine::Stage::Current()->Overlay());
            if (!view) return;
            view->OnCreate();
            view->InitView(poster, share, pic);
            return;
        }
        case EShareWay::Friend:
            return HandOver(share.share_way, {_submit.title.value_or(share.title), ContactText(person),
                                              share.preview_url, _submit.thumb});
        case EShareWay::DownQR:
            share.title = _submit.title.value_or(share.title);  // the title that the user has typed
            ui::ViewManager::Instance().Open(ui::ShareDownQRUI(share, person, pic));
            return;
        // Nothing is sent for these two: the share is made and recorded, and that is all.
        case EShareWay::Default:
        case EShareWay::QQ:
            return;
    }
}

}  // namespace share
