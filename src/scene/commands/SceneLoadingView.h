#pragma once
#include "engine/core/Task.h"
#include "ui/View.h"

namespace scene {

// Covers the screen while a room is read. Its bar grows by at most one step a frame; when it is full, the room appears.
class SceneLoadingView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(int percent MEMBER _percent NOTIFY percentChanged)
 public:
    void OnCreate() override;
    Q_SIGNAL void percentChanged();

 private:
    engine::Task Run();
    int _percent = 0;
};

}  // namespace scene
