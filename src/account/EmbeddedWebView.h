#pragma once
#include "ui/View.h"

namespace account {

// A web page; models::PageState::embedded says which one.
class EmbeddedWebView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
};

}  // namespace account
