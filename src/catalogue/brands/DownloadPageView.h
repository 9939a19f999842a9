#pragma once
#include "engine/core/Inject.h"
#include "ui/View.h"

namespace catalogue {

// The frame of the download centre and, with `deletes`, of the delete centre. The list for the selected tab is a
// separate view above it.
class DownloadPageView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    bool Deletes() const { return property("deletes").toBool(); }
};

class DownloadPageMediator : public engine::MediatorOf<DownloadPageView> {
    void OnRegister() override;
    void OnRemove() override;

    void SelectMenu(const QString& id);
};

void BindCentres(engine::Context& context);

}  // namespace catalogue
