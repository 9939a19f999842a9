#pragma once
#include "scene/materials/ProductPanel.h"

namespace scene {

// The user's own stones.
class CustomizeProductView : public ProductPanel {
    Q_OBJECT
 public:
    void OnCreate() override;
};

class CustomizeProductMediator : public ProductPanelMediator<CustomizeProductView> {
    void OnRegister() override;
    void ShowAll();
    engine::Task TakeIn();

    QString _account;  // the account whose products are shown
    engine::Task _takingIn;
};

}  // namespace scene
