#pragma once
#include "models/HomePageModel.h"
#include "scene/materials/ProductPanel.h"

namespace scene {

// The platform's stones, with chips for what is asked for most.
class CommonProductView : public ProductPanel {
    Q_OBJECT
    Q_PROPERTY(int progress MEMBER _progress NOTIFY progressChanged)  // percent that are still to be downloaded
 public:
    using ProductPanel::ProductPanel;
    void OnCreate() override;

    void InitHotColor(const Options& colors);
    void RefreshProgress(int percent);

    engine::Signal<> newSignal, downloadSignal;

 Q_SIGNALS:
    void progressChanged();

 private:
    int _progress = 0;
};

class CommonProductMediator : public ProductPanelMediator<CommonProductView> {
    void OnRegister() override;
    engine::Inject<models::IHomePageModel> _home;
};

}  // namespace scene
