#pragma once
#include "share/ShareRecords.h"
#include "ui/View.h"

namespace share {

// Every share says whose it is. The form for that opens when something is missing; the share goes on by itself then.
class MineShareInfoView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
    void OnSubmitClick();
    QString _contactId;
};

}  // namespace share
