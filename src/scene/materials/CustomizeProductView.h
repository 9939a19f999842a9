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

    QString _account;  // whose they are
    engine::Task _takingIn;
};

}  // namespace scene
