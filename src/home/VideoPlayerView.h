#pragma once
#include "engine/core/Inject.h"
#include "engine/platform/Video.h"
#include "engine/ui/Slider.h"
#include "models/HomePageModel.h"
#include "models/ScenePageModel.h"
#include "models/ViewLock.h"
#include "ui/View.h"

namespace home {

// The video player, a panel over the page. A film may have to be watched for some seconds before it can be closed.
// Pages open it over the event bus:
//
//     records::VideoData video;
//     video.url = …;
//     Events::Broadcast("Open video view", video);
class VideoPlayerView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(bool playing MEMBER _playing NOTIFY changed)  // what the user wants; a finger on the slider holds it up
    Q_PROPERTY(Phase phase MEMBER _phase NOTIFY changed)
 public:
    enum Phase { Loading, Shown, Failed };
    Q_ENUM(Phase)
    using BaseView::BaseView;
    void OnCreate() override;
    void InitView(const records::VideoData& data);

 Q_SIGNALS:
    void changed();

 private:
    enum class Action { Close, PlayOrPause, Rewind };
    void Enter(Phase phase);
    void OnPlay(bool play);
    void OnRewind();
    void OnClose();
    void WireSlider();
    void RefreshTime();
    engine::Task Follow();
    engine::Task CountDown();
    void Track(Action action) const;

    records::VideoData _data;
    const models::ViewLock _viewLock;
    engine::Video* _video = nullptr;
    engine::UISlider* _slider = nullptr;
    Phase _phase = Loading;
    bool _playing = false;
    engine::Inject<models::IScenePageModel> _scenes;
};

class VideoPlayerMediator : public engine::MediatorOf<VideoPlayerView> {
    void OnRegister() override { View()->InitView(_home->SelectVideoData); }
    engine::Inject<models::IHomePageModel> _home;
};

}  // namespace home
