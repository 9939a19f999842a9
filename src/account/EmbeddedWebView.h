#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Button.h"
#include "models/PageState.h"
#include "ui/View.h"

namespace account {

// Connects the links to the user agreement and to the privacy policy.
void WireAgreements(engine::UIButton* agreement, engine::UIButton* privacy);

// Shows a web page; it gets a models::Embedded that tells which one.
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
