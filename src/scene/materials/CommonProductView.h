#pragma once
#include "models/HomePageModel.h"
#include "scene/materials/ProductPanel.h"

namespace scene {

// The tab of the platform's stones, with chips for the choices that are needed most.
class CommonProductView : public ProductPanel {
    Q_OBJECT
 public:
    void OnCreate() override;

    void InitHotColor(const Options& colors);
};

class CommonProductMediator : public ProductPanelMediator<CommonProductView> {
    void OnRegister() override;
    engine::Inject<models::IHomePageModel> _home;
};

}  // namespace scene
