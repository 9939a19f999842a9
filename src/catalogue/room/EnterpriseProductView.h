#pragma once
#include "models/StonePageModel.h"
#include "scene/materials/ProductPanel.h"
#include "ui/UIDrop.h"

namespace catalogue {

// The tab of the library with the stones of one brand. A locked one asks for its password first.
class EnterpriseProductView : public scene::ProductPanel {
    Q_OBJECT
    Q_PROPERTY(bool locked MEMBER _locked NOTIFY changed)
    Q_PROPERTY(int progress MEMBER _progress NOTIFY changed)  // percent of its stones that are still to be downloaded
 public:
    using ProductPanel::ProductPanel;
    void OnCreate() override;

    // `fixed`: no other one can be chosen.
    void InitEnterpriseDropDown(const std::vector<data::TEnterprise>& brands, const QString& chosen, bool fixed);
    QString Enterprise() const;  // empty without brands
    void SetLocked(bool locked);
    void ShowRefusal(const QString& message);
    void RefreshProgress(int percent);

    engine::Signal<> enterpriseSignal;     // another brand
    engine::Signal<QString> unlockSignal;  // the digest of the password

 Q_SIGNALS:
    void changed();

 private:
    void Unlock();
    ui::UIDrop _enterprise;
    bool _locked = false;
    int _progress = 0;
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
