#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "models/ViewLock.h"
#include "records/VideoData.h"
#include "ui/FilmPlayer.h"
#include "ui/View.h"

namespace home {

// The video player, a panel above the page. Some films must be watched for a few seconds before they can be closed.
// Pages open it over the event bus:
//
//     records::VideoData video;
//     video.url = …;
//     Events::Broadcast(models::OpenVideoView, video);
class VideoPlayerView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitView(const records::VideoData& data);

 private:
    enum class Action { Close, PlayOrPause, Rewind };
    void OnClose();
    void RefreshTime();
    engine::Task CountDown();
    void Track(Action action) const;

    records::VideoData _data;
    const models::ViewLock _viewLock;
    ui::FilmPlayer* _player = nullptr;
    engine::Inject<models::IScenePageModel> _scenes;
};

class VideoPlayerMediator : public engine::MediatorOf<VideoPlayerView> {
    void OnRegister() override { View()->InitView(View()->Given<records::VideoData>()); }
};

}  // namespace home
