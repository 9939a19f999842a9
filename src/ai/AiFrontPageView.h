#pragma once
#include "engine/core/Inject.h"
#include "ui/View.h"

namespace ai {

// The entrance to the AI tools. This page is only their top bar; the class page below it shows them. Both close
// together.
class AiFrontPageView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

class AiFrontPageMediator : public engine::MediatorOf<AiFrontPageView> {
    void OnRegister() override;
    void OnRemove() override;
};

}  // namespace ai
