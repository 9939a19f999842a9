#pragma once
#include "engine/core/Inject.h"
#include "models/ViewLock.h"
#include "ui/View.h"

namespace scene {

// How to look around in a panorama, told once.
class VrGuideView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;

 private:
    const models::ViewLock _viewLock;
};

// What it means to split surfaces: shown with each split until the user has had enough of it.
class SplitGuideView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
};

}  // namespace scene
