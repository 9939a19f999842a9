#pragma once
#include "share/ShareRecords.h"
#include "ui/View.h"

namespace share {

// Asks for the company and the contact person, who are named on every share. The form opens when something of this is
// missing; afterwards the share goes on by itself.
class MineShareInfoView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
    void OnSubmitClick();
    QString _contactId;
};

}  // namespace share
