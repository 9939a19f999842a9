#pragma once
#include "ui/View.h"

namespace scene {

// The page of the open room.
class Scene3dHomeView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
};

}  // namespace scene
