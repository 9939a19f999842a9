#pragma once
#include "engine/core/Task.h"
#include "engine/platform/Video.h"
#include "engine/ui/Slider.h"
#include "ui/ItemBase.h"

namespace ui {

// A film that plays again and again, and that the user controls. It begins when it comes into sight and rests while it
// is hidden. The template lays out the controls: an item "ControlPanel" with the buttons PlayBtn and PauseBtn and the
// slider DragSlider, which follows the film.
//
//     FilmPlayer { id: film; anchors.fill: parent; Card { objectName: "ControlPanel"; enabled: film.ready; … } }
//
//     _player->Open(data.url);
class FilmPlayer : public ItemBase {
    Q_OBJECT
    // whether the user wants it to play; a finger on the slider holds it up
    Q_PROPERTY(bool playing MEMBER _playing NOTIFY changed)
    Q_PROPERTY(Phase phase MEMBER _phase NOTIFY changed)
    // how much of the film has been fetched; 0 while that is unknown
    Q_PROPERTY(int percent MEMBER _percent NOTIFY changed)
 public:
    enum Phase { Loading, Ready, Failed };
    Q_ENUM(Phase)

    void Open(const QString& source);
    Q_INVOKABLE void TryAgain() { Open(_opened); }
    void Close();
    void Rewind() { Seek(0); }
    engine::Video* Film() const { return _film; }

 Q_SIGNALS:
    void changed();
    void moved();  // to another time, which the page may show

 protected:
    void OnCreate() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
    void Enter(Phase phase);
    void SetPlaying(bool playing);
    void Run();
    void Seek(qint64 time);
    void ShowTime();
    void ShowFetched();
    engine::Task Follow();

    engine::Video* _film = nullptr;
    engine::UISlider* _slider = nullptr;
    QString _source;  // to be opened
    QString _opened;
    Phase _phase = Loading;
    int _percent = 0;
    bool _playing = false;
    engine::Task _following;
};

}  // namespace ui
