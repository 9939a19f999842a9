#pragma once
#include "models/ViewLock.h"
#include "scene/camera/MouseScrollWheel.h"
#include "scene/commands/PictureCmd.h"
#include "scene/preview/PanoramaLook.h"
#include "ui/View.h"

namespace scene {

// The file of a piece of music, 1 to 3.
QString SceneMusic(int piece);

struct OpenCameraRecodSignal2Cmd : engine::Signal<> {};

// Opens the recorder over the open room. A room in which the user cannot look round is filmed as a picture.
class OpenCameraRecodCmd : public PictureCmd {
    engine::Task Run() override;
};

// Records a walk through the open room, with a text of the user's on it, and puts the film into the album. The room
// turns by itself, or the film moves over its picture. Time in the film depends only on the number of its pictures: on
// a slow device the recording takes longer, but the film moves as evenly.
class SceneDownloadedView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(QSize film MEMBER _film NOTIFY changed)   // size of the film
    Q_PROPERTY(bool turns MEMBER _turns NOTIFY changed)  // whether the user can choose speed and field of view
    Q_PROPERTY(bool recording MEMBER _isStartCapture NOTIFY changed)
    Q_PROPERTY(double progress MEMBER _progress NOTIFY changed)
    Q_PROPERTY(int music READ Music WRITE SetMusic NOTIFY changed)  // 1 to 3, 0 for none; the chosen one plays
 public:
    ~SceneDownloadedView() override;
    void OnCreate() override;
    int Music() const { return _music; }
    void SetMusic(int music);

 Q_SIGNALS:
    void changed();

 private:
    void ShowRoom();
    void LookBack() {
        if (_look) _look->SetDirection(_direction);
    }
    void Start();
    void Stop();
    void EndRecording();
    engine::Task Record(int seconds);
    void SetProgress(double progress);
    void CloseRecdo();

    QSize _film{1800, 1536};
    bool _turns = false, _isStartCapture = false;
    int _music = 0;
    double _progress = 0;
    float _fieldOfView = 0;        // the value of the room's page
    QPointer<PanoramaLook> _look;  // a film begins where the user looked; afterwards the view returns there
    QVector2D _direction;
    std::optional<MouseScrollWheel::View> _outside;  // where the user looked from, in a room that is seen from outside
    engine::Task _recording;
    const models::ViewLock _viewLock;
};

}  // namespace scene
