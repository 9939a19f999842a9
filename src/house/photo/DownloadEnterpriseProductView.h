#pragma once
#include "engine/core/Inject.h"
#include "engine/core/Task.h"
#include "scene/core/Scene3dModel.h"
#include "ui/View.h"

namespace house {

// Lays stone on a photo: the user picks the photo, taps round the floor, and fits the stone to its perspective. Brands
// open this page from their cards, hence its name.
class DownloadEnterpriseProductView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(Step step MEMBER _step NOTIFY changed)
    Q_PROPERTY(bool loading MEMBER _loading NOTIFY changed)
    Q_PROPERTY(QSizeF photo MEMBER _photo NOTIFY changed)  // its size on the screen
    Q_PROPERTY(bool libraryOpen MEMBER _libraryOpen NOTIFY changed)
 public:
    enum Step { AddPhoto, TapPoints, Fit };
    Q_ENUM(Step)
    void OnCreate() override;
    void OpenLibrary(bool open);

 Q_SIGNALS:
    void changed();

 private:
    engine::Task AddBgOnClick();
    engine::Task ComplePointClick();
    void SetPerspective();
    Step _step = AddPhoto;
    bool _loading = false, _libraryOpen = false;
    QSizeF _photo;
};

class DownloadEnterpriseProductMediator : public engine::MediatorOf<DownloadEnterpriseProductView> {
    void OnRegister() override;

    engine::Inject<scene::IScene3dModel> _scene3dModel;
};

}  // namespace house
