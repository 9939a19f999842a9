#pragma once
#include "ui/View.h"

namespace tools {

// What a newcomer is told of the schemes: their film, then where the kinds are.
class PaveListGuideView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace tools
