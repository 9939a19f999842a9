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
    _video = Child<Video>(this, u"Frame/Image");
    _video->SetLoop(true);
    connect(_video, &Video::started, this, [this] {
        _playing = true;
        Enter(Shown);
    });
    connect(_video, &Video::failed, this, [this] { Enter(Failed); });

    const auto wire = [this](QStringView path, std::function<void()> action) {
        Child<UIButton>(this, path)->SetOnClick(std::move(action));
    };
    wire(u"Frame/Close", [this] { OnClose(); });
    wire(u"Frame/ControlPanel/PlayBtn", [this] { OnPlay(true); });
    wire(u"Frame/ControlPanel/PauseBtn", [this] { OnPlay(false); });
    wire(u"Frame/ControlPanel/RewindBtn", [this] { OnRewind(); });
    WireSlider();
}

// A finger on the slider holds the film while it looks for a place.
void VideoPlayerView::WireSlider() {
    _slider = Child<UISlider>(this, u"Frame/ControlPanel/DragSlider");
    connect(_slider, &UISlider::pressedChanged, this, [this] {
        if (_slider->Pressed())
            _video->Pause();
        else if (_playing)
            _video->Play();
    });
    _slider->SetOnValueChanged([this](double place) {
        _video->Seek(qint64(place * double(_video->Duration())));
        RefreshTime();
    });
}

void VideoPlayerView::InitView(const records::VideoData& data) {
    _data = data;
    if (data.tex2d) Child<Picture>(this, u"Frame/Still")->SetTexture(data.tex2d);
    SetText(this, u"Frame/Title", data.title);
    if (data.forcedPlayTime > 0) CountDown();
    _video->Open(data.url);
    Follow();
}

void VideoPlayerView::Enter(Phase phase) {
    _phase = phase;
    Q_EMIT changed();
}

// The first second does not count: the film is only just appearing.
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

Task VideoPlayerView::Follow() {
    for (;;) {
        co_await NextFrame{};
        if (!_video->IsPlaying() || _video->Duration() <= 0) continue;
        _slider->SetSliderValue(double(_video->Time()) / double(_video->Duration()), true);
        RefreshTime();
    }
}

void VideoPlayerView::RefreshTime() {
    SetText(this, u"Frame/ControlPanel/CurTime", util::TimeUtil::FormatTime(_video->Time()));
    SetText(this, u"Frame/ControlPanel/TotalTime", util::TimeUtil::FormatTime(_video->Duration()));
}

void VideoPlayerView::OnPlay(bool play) {
    _playing = play;
    Q_EMIT changed();
    if (play)
        _video->Play();
    else
        _video->Pause();
    Track(Action::PlayOrPause);
}

void VideoPlayerView::OnRewind() {
    _video->Seek(0);
    _slider->SetSliderValue(0, true);
    RefreshTime();
    Track(Action::Rewind);
}

void VideoPlayerView::OnClose() {
    const models::ScenePtr room = _data.source == VideoSource::SceneVideo ? _scenes->houseScene : nullptr;
    Track(Action::Close);
    _video->Stop();
    ui::ViewManager::Instance().Close(this);
    // The next thing to learn in a room is how to look around.
    if (room && room->type_id == 1 && util::UserDataModel::Guide().VrHint <= 0)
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
        {VideoSource::ScenePiece,
         {"场景内对花", "关闭对花面板-视频", "暂停对花面板-视频播放", "重置对花面板-视频"}},
    };
    const auto report = reports.find(_data.source);
    if (report == reports.end()) return;
    const auto& [event, close, playOrPause, rewind] = report->second;
    const char* label = action == Action::Close ? close : action == Action::Rewind ? rewind : playOrPause;
    util::AnalyticsMgr::TrackEventWithLabel(event, label);
}

}  // namespace home
