#pragma once
#include "engine/core/Inject.h"
#include "ui/View.h"

namespace account {

// A web page; models::PageState::embedded says which one.
class EmbeddedWebView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
};

class EmbeddedWebMediator : public engine::MediatorOf<EmbeddedWebView> {
 public:
    void OnRegister() override;
    void OnRemove() override;
};

}  // namespace account
