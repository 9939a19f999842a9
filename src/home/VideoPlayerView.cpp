#include "home/VideoPlayerView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/TimeUtil.h"
#include "util/UserDataModel.h"

using namespace engine;
using records::VideoSource;

namespace home {

void VideoPlayerView::OnCreate() {
    _player = Child<ui::FilmPlayer>(this, u"Frame");
    connect(_player, &ui::FilmPlayer::moved, this, [this] { RefreshTime(); });
    for (const QStringView button : {u"Frame/ControlPanel/PlayBtn", u"Frame/ControlPanel/PauseBtn"})
        connect(Child<UIButton>(this, button), &UIButton::clicked, this, [this] { Track(Action::PlayOrPause); });
    Child<UIButton>(this, u"Frame/ControlPanel/RewindBtn")->SetOnClick([this] {
        _player->Rewind();
        Track(Action::Rewind);
    });
    Child<UIButton>(this, u"Frame/Close")->SetOnClick([this] { OnClose(); });
}

void VideoPlayerView::InitView(const records::VideoData& data) {
    _data = data;
    if (data.tex2d) Child<Picture>(this, u"Frame/Still")->SetTexture(data.tex2d);
    SetText(this, u"Frame/Title", data.title);
    if (data.forcedPlayTime > 0) CountDown();
    _player->Open(data.url);
}

// Counts the seconds until the film can be closed. Waits one second longer, as the film only appears during the first.
Task VideoPlayerView::CountDown() {
    auto close = Child<UIButton>(this, u"Frame/Close");
    close->SetInteractable(false);
    const int most = _data.forcedPlayTime;
    for (int left = most + 1; left > 0; --left) {
        SetText(this, u"Frame/Title", QStringLiteral("%1(%2s)").arg(_data.title).arg(std::min(left, most)));
        co_await Seconds{1};
    }
    SetText(this, u"Frame/Title", _data.title);
    close->SetInteractable(true);
}

void VideoPlayerView::RefreshTime() {
    const Video* film = _player->Film();
    SetText(this, u"Frame/ControlPanel/CurTime", util::TimeUtil::FormatTime(film->Time()));
    SetText(this, u"Frame/ControlPanel/TotalTime", util::TimeUtil::FormatTime(film->Duration()));
}

void VideoPlayerView::OnClose() {
    const models::ScenePtr room = _data.source == VideoSource::SceneVideo ? _scenes->houseScene : nullptr;
    Track(Action::Close);
    _player->Close();
    ui::ViewManager::Instance().Close(this);
    // In a panorama, the user next learns how to look around.
    if (room && room->type_id == data::TScene::Panorama && util::UserDataModel::Guide().VrHint <= 0)
        ui::ViewManager::Instance().Open(ui::VrGuideViewUI());
}

void VideoPlayerView::Track(Action action) const {
    struct Report {
        const char *event, *close, *playOrPause, *rewind;
    };
    static const std::map<VideoSource, Report> reports{
        {VideoSource::ShortcutPave,
         {"小工具水刀统计", "关闭水刀页面--视频", "暂停水刀页面-视频播放", "重置水刀页面--视频"}},
        {VideoSource::ShortcutCut,
         {"小工具切割统计", "在小工具关闭切割页面--视频", "在小工具暂停切割页面-视频播放",
          "在小工具重置切割页面--视频"}},
        {VideoSource::ShortcutPiece,
         {"小工具对花", "关闭小工具对花面板-视频", "暂停小工具对花面板-视频播放", "重置小工具对花面板-视频"}},
        {VideoSource::ScenePave,
         {"场景内水刀功能", "关闭水刀页面--视频", "暂停水刀页面-视频播放", "重置水刀页面--视频"}},
        {VideoSource::SceneCut,
         {"场景内切割功能", "场景内关闭切割页面--视频", "场景内暂停切割页面-视频播放", "场景内重置切割页面--视频"}},
        {VideoSource::ScenePiece, {"场景内对花", "关闭对花面板-视频", "暂停对花面板-视频播放", "重置对花面板-视频"}},
    };
    const auto report = reports.find(_data.source);
    if (report == reports.end()) return;
    const auto& [event, close, playOrPause, rewind] = report->second;
    const char* label = action == Action::Close ? close : action == Action::Rewind ? rewind : playOrPause;
    util::AnalyticsMgr::TrackEventWithLabel(event, label);
}

}  // namespace home
