/*
 * Playback depends on three things together: the user's wish in _playing, the item's visibility
 * and whether the slider is pressed. Buttons, slider presses and visibility changes lead to Run,
 * which plays or pauses the film and starts or stops the task Follow. While it runs, Follow moves
 * the slider each frame; a changed slider value goes the other way, through Seek.
 */
#include "ui/FilmPlayer.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"

using namespace engine;

namespace ui {

void FilmPlayer::OnCreate() {
    _film = Child<Video>(this, u"Image");
    connect(_film, &Video::started, this, [this] { Enter(Ready); });
    connect(_film, &Video::failed, this, [this] {
        SetPlaying(false);
        Enter(Failed);
    });
    _film->SetLoop(true);
    Child<UIButton>(this, u"ControlPanel/PlayBtn")->SetOnClick([this] { SetPlaying(true); });
    Child<UIButton>(this, u"ControlPanel/PauseBtn")->SetOnClick([this] { SetPlaying(false); });
    _slider = Child<UISlider>(this, u"ControlPanel/DragSlider");
    connect(_slider, &UISlider::pressedChanged, this, [this] { Run(); });
    _slider->SetOnValueChanged([this](double place) { Seek(qint64(place * double(_film->Duration()))); });
}

void FilmPlayer::Open(const QString& source) {
    Close();
    // Run empties _source once it opens the film, while _opened stays for TryAgain. TryAgain
    // passes _opened itself, so Close must not clear it.
    _source = _opened = source;
    Enter(Loading);
    SetPlaying(true);
}

void FilmPlayer::Close() {
    // Cleared before SetPlaying, whose Run would otherwise open a film that still waits.
    _source.clear();
    _film->Stop();
    SetPlaying(false);
}

void FilmPlayer::Enter(Phase phase) {
    _phase = phase;
    Q_EMIT changed();
}

void FilmPlayer::SetPlaying(bool playing) {
    _playing = playing;
    Run();
    Q_EMIT changed();
}

void FilmPlayer::Run() {
    if (isVisible() && !_source.isEmpty()) _film->Open(std::exchange(_source, {}), false);
    if (_playing && isVisible() && !_slider->Pressed()) {
        _film->Play();
        if (!_following.Running()) _following = Follow();
    } else {
        _film->Pause();
        _following.Stop();
    }
}

void FilmPlayer::itemChange(ItemChange change, const ItemChangeData& data) {
    ItemBase::itemChange(change, data);
    // Visibility can change before OnCreate has found the controls, and Run needs them.
    if (change == ItemVisibleHasChanged && _film) Run();
}

void FilmPlayer::Seek(qint64 time) {
    _film->Seek(time);
    ShowTime();
}

void FilmPlayer::ShowTime() {
    if (_film->Duration() <= 0) return;
    // At 30 of 120 the slider stands at 0.25; under a finger it is left alone.
    if (!_slider->Pressed()) _slider->SetSliderValue(double(_film->Time()) / double(_film->Duration()), true);
    Q_EMIT moved();
}

void FilmPlayer::ShowFetched() {
    const int percent = int(100 * _film->Fetched());
    if (std::exchange(_percent, percent) != percent) Q_EMIT changed();
}

Task FilmPlayer::Follow() {
    for (;;) {
        co_await NextFrame{};
        if (_phase == Loading) ShowFetched();
        ShowTime();
    }
}

}  // namespace ui
