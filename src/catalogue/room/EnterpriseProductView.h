#pragma once
#include "models/StonePageModel.h"
#include "scene/materials/ProductPanel.h"
#include "ui/UIDrop.h"

namespace catalogue {

// The tab of the library with the stones of one brand, which it remembers. A locked brand needs its password first.
class EnterpriseProductView : public scene::ProductPanel {
    Q_OBJECT
    Q_PROPERTY(bool chosen MEMBER _chosen NOTIFY changed)  // a brand is chosen
    Q_PROPERTY(bool locked MEMBER _locked NOTIFY changed)
 public:
    void OnCreate() override;

    // If `chosen` is not the id of a known brand, none is chosen. `fixed`: the user cannot choose another one.
    void InitEnterpriseDropDown(const std::vector<data::TEnterprise>& brands, const QString& chosen, bool fixed);
    void InitHotColor(const Options& colors);
    QString Enterprise() const;  // id of the chosen brand; empty for none
    void SetState(bool chosen, bool locked);
    void ShowRefusal(const QString& message);

    engine::Signal<> enterpriseSignal;  // the user has chosen another brand

 Q_SIGNALS:
    void changed();

 private:
    void Unlock();
    ui::UIDrop _enterprise;
    bool _chosen = false, _locked = false;
};

class EnterpriseProductMediator : public scene::ProductPanelMediator<EnterpriseProductView> {
    void OnRegister() override;
    void ShowBrands();
    void SelectEnterpsiee();
    void DownloadMissing(const QString& id);

    bool _isFixed = false;
    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
