#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Button.h"
#include "models/PageState.h"
#include "ui/View.h"

namespace account {

// Both agreements can be read, each from its own link.
void WireAgreements(engine::UIButton* agreement, engine::UIButton* privacy);

// A web page; it is given which one.
class EmbeddedWebView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override { Show(Given<models::Embedded>()); }

 protected:
    void Show(models::Embedded embedded);
};

class EmbeddedWebMediator : public engine::MediatorOf<EmbeddedWebView> {
 public:
    void OnRegister() override;
};

}  // namespace account
